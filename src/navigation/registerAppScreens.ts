import { type ApolloClient } from '@apollo/client';

import { SCREEN_WRAPPER } from '@/core/facade';
import { type AppStore } from '@/core/store';
import { navigation } from '@/platform/navigation';

import { listScreens } from './registry';

export function registerAppScreens(
  client: ApolloClient,
  store: AppStore,
  onAppError: (error: unknown) => void,
) {
  for (const { component, ...entry } of listScreens().map((screen) => screen.entry))
    navigation.registerScreen(entry.name, SCREEN_WRAPPER(component, client, store, onAppError, entry));
}
