import { navigation } from '@/platform/navigation';
import { onSandboxMessage, tellSandbox } from '@/platform/sandbox';

import { pushScreen } from './pushScreen';
import { listScreens } from './registry';

const find = (name: string) => listScreens().find(({ entry }) => entry.name === name);

/** The page around the app opens any screen by its id: `{ source: 'sandbox', open: { screen, props } }`. */
export function listenToSandbox() {
  let shown = '';
  navigation.on('appear', ({ componentId, name }) => {
    if (!find(name)?.entry.isOverlay) shown = componentId;
    tellSandbox({ shown: name });
  });
  const follow = async ({ open, clear }: Record<string, unknown>) => {
    if (clear) {
      await navigation.dismissAllOverlays();
      await navigation.popToRoot(shown);
    }
    const { screen = '', props = {} } = (open ?? {}) as { screen?: string; props?: object };
    const found = find(screen);
    if (found) pushScreen(shown, found.screenType, found.entry.name, {}, props);
  };
  onSandboxMessage((message) => void follow(message));
}
