import { StyleSheet, View } from 'react-native';

import { ScreenHeader2 } from '@/components/headers';
import { Text } from '@/components/Text';
import { Mobility } from '@/assets/tabIcons';
import { type NavigationProps, useBack } from '@/platform/navigation';
import { Colors, useTheme } from '@/theme';

import { leaveScreen } from './lazyScreen';
import { isFirstScreen } from './tabs';

/** Stands in for a screen that is still being built. Its words go with it, so they are in no catalogue. */
export function ScreenToCome({ componentId }: NavigationProps) {
  const { theme } = useTheme();
  useBack(() => {
    if (isFirstScreen(componentId)) return false;
    leaveScreen(componentId);
    return true;
  });
  return (
    <View style={[styles.screen, theme.common.screen]}>
      <ScreenHeader2
        componentId={componentId}
        helpButton={false}
        backButton={!isFirstScreen(componentId)}
        popCB={() => leaveScreen(componentId)}
      />
      <View style={styles.middle}>
        <View style={styles.disc}>
          <Mobility size={56} color={Colors.DarkCyan} />
        </View>
        <Text role="heading" predefined="Title3" style={styles.text}>
          Esta pantalla viene en camino
        </Text>
        <Text style={styles.text}>This screen is on its way</Text>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1 },
  middle: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 8, padding: 32, paddingBottom: 96 },
  disc: {
    width: 112,
    height: 112,
    marginBottom: 24,
    borderRadius: 56,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: Colors.DarkCyanLighter,
  },
  text: { textAlign: 'center' },
});
