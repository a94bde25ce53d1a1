import { StyleSheet, View } from 'react-native';
import Animated, { FadeIn } from 'react-native-reanimated';

import { Logo } from '@/components/Logo';
import { Text } from '@/components/Text';
import { useInsets } from '@/core/device';
import { Colors } from '@/theme';

import { HEADER_ENTER_DURATION, HEADER_EXIT_DURATION } from '../sheet/layout';

const enter = FadeIn.duration(HEADER_ENTER_DURATION).delay(HEADER_EXIT_DURATION);

/** White over the camera, black over a light ticket. */
export function LogoHeader({ isLogoBlack = false }: { isLogoBlack?: boolean }) {
  const { top } = useInsets();
  const color = isLogoBlack ? Colors.ZuvelBlack : Colors.White;
  return (
    <Animated.View entering={enter} style={[styles.row, { marginTop: top }]}>
      <View role="img" aria-label="Zuvel" style={styles.logo}>
        <Logo size={30} />
        <Text aria-hidden style={[styles.name, { color }]}>
          zuvel
        </Text>
      </View>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  row: { height: 40, alignItems: 'center' },
  logo: {
    width: 140,
    height: 40,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 6,
  },
  name: { fontSize: 26, lineHeight: 36, fontWeight: '800', letterSpacing: -0.5 },
});
