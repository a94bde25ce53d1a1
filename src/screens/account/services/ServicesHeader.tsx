import { StyleSheet, View } from 'react-native';
import Animated, {
  interpolate,
  interpolateColor,
  type SharedValue,
  useAnimatedStyle,
} from 'react-native-reanimated';

import { Text } from '@/components';
import { BACK_BUTTON } from '@/components/headers/BackButton';
import { HELP_BUTTON } from '@/components/headers/HelpButton';
import { Icon } from '@/components/Icon';
import { MARGIN_HORIZONTAL_DEFAULT } from '@/core/constants';
import { useInsets } from '@/core/device';
import { t } from '@/i18n';
import { navigation } from '@/platform/navigation';
import { Colors, useTheme } from '@/theme';

/** 1 while the header is open, 0 once the list has scrolled it shut. */
interface HeaderProps {
  animValue: SharedValue<number>;
}

const COLOR = Colors.DarkCyanLighter;
const CORNER = 20;

interface BarProps extends HeaderProps {
  componentId: string;
  cleverTapName: string | null;
}

export function ServicesBar({ animValue, componentId, cleverTapName }: BarProps) {
  const { top } = useInsets();
  const fadesIn = useAnimatedStyle(() => ({ opacity: 1 - animValue.value }));
  return (
    <View style={[styles.bar, { paddingTop: top }]}>
      <BACK_BUTTON onPress={() => void navigation.pop(componentId)} />
      <Animated.View aria-hidden style={fadesIn}>
        <Text predefined="Title3">{t('screens.services.title')}</Text>
      </Animated.View>
      <HELP_BUTTON componentId={componentId} cleverTapProps={{ name: cleverTapName }} />
    </View>
  );
}

export function ServicesTitle({ animValue }: HeaderProps) {
  const fadesOut = useAnimatedStyle(() => ({ opacity: animValue.value }));
  return (
    <View style={styles.header}>
      <Animated.View style={[styles.title, fadesOut]}>
        <Text role="heading" predefined="LargeTitle">
          {t('screens.services.title')}
        </Text>
        <View style={styles.glyph}>
          <Icon family="Ionicons" name="reader-outline" size={96} color={Colors.DarkCyan} />
        </View>
      </Animated.View>
    </View>
  );
}

/** The list's rounded upper edge, which becomes the header's lower one. */
export function ServicesEdge({ animValue }: HeaderProps) {
  const { backgroundColor } = useTheme().theme.common.screen;
  const look = useAnimatedStyle(() => {
    const top = interpolate(animValue.value, [0, 1], [0, CORNER]);
    const bottom = interpolate(animValue.value, [0.9, 1], [CORNER, 0], 'clamp');
    return {
      borderTopLeftRadius: top,
      borderTopRightRadius: top,
      borderBottomLeftRadius: bottom,
      borderBottomRightRadius: bottom,
      backgroundColor: interpolateColor(animValue.value, [0.95, 1], [COLOR, backgroundColor]),
    };
  });
  return (
    <View>
      <View style={styles.behind} />
      <Animated.View style={[styles.edge, look]} />
    </View>
  );
}

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingHorizontal: MARGIN_HORIZONTAL_DEFAULT,
    paddingBottom: 4,
    backgroundColor: COLOR,
  },
  header: { flex: 1, overflow: 'hidden', backgroundColor: COLOR },
  title: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingHorizontal: MARGIN_HORIZONTAL_DEFAULT,
  },
  glyph: { opacity: 0.5 },
  // Above the corners there is the header, below them the list.
  behind: { position: 'absolute', top: 0, left: 0, right: 0, height: CORNER, backgroundColor: COLOR },
  edge: { height: 2 * CORNER },
});
