import { type ApolloClient } from '@apollo/client';

import { SCREEN_WRAPPER } from '@/core/facade';
import { type AppStore } from '@/core/store';
import { navigation } from '@/platform/navigation';

import { SCREENS_REGISTRY } from './registry';

export function registerAppScreens(
  client: ApolloClient,
  store: AppStore,
  onAppError: (error: unknown) => void,
) {
  for (const { component, ...entry } of Object.values(SCREENS_REGISTRY).flatMap((group) =>
    Object.values(group),
  ))
    navigation.registerScreen(entry.name, SCREEN_WRAPPER(component, client, store, onAppError, entry));
}
