import { type ScreenId, type ScreenRegistryEntry, type ScreenType } from '@/core/screens';
import { navigation } from '@/platform/navigation';
import { onSandboxMessage, tellSandbox } from '@/platform/sandbox';

import { pushScreen } from './pushScreen';
import { SCREENS_REGISTRY } from './registry';

function find(name: string): { group: ScreenType; entry: ScreenRegistryEntry } | undefined {
  for (const [group, entries] of Object.entries(SCREENS_REGISTRY)) {
    const entry = entries[name as ScreenId];
    if (entry) return { group: group as ScreenType, entry };
  }
}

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
    if (found) pushScreen(shown, found.group, found.entry.name, {}, props);
  };
  onSandboxMessage((message) => void follow(message));
}
