import { type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated from 'react-native-reanimated';

import { t } from '@/i18n';
import { Colors, MIDDLE } from '@/theme';

import { Logo } from './Logo';

const FOREVER = { animationDuration: 1800, animationIterationCount: 'infinite' } as const;
const RIPPLE = {
  ...FOREVER,
  animationName: {
    from: { opacity: 0.35, transform: [{ scale: 0.3 }] },
    to: { opacity: 0, transform: [{ scale: 1 }] },
  },
  animationTimingFunction: 'linear',
} as const;
const HOP = {
  ...FOREVER,
  animationName: {
    '0%': { transform: [{ translateY: '0%' }] },
    '20%': { transform: [{ translateY: '-12%' }] },
    '40%': { transform: [{ translateY: '0%' }] },
  },
  animationTimingFunction: 'ease-in-out',
} as const;

/** The animated logo, for long loading. `children` are the caption. */
export const LogoLoader = ({ children, size = 220 }: { children?: ReactNode; size?: number }) => (
  <View style={styles.screen}>
    <View
      role="progressbar"
      aria-label={t('common.loading')}
      style={[styles.stage, { width: size, height: size }]}
    >
      {[0, 900].map((delay) => (
        <Animated.View
          key={delay}
          style={[styles.ripple, { borderRadius: size / 2 }, RIPPLE, { animationDelay: -delay }]}
        />
      ))}
      <Animated.View style={HOP}>
        <Logo size={size * 0.4} />
      </Animated.View>
    </View>
    <View style={styles.caption}>{children}</View>
  </View>
);

const styles = StyleSheet.create({
  screen: { flex: 1, ...MIDDLE },
  stage: MIDDLE,
  ripple: { position: 'absolute', width: '100%', height: '100%', backgroundColor: Colors.DarkCyan },
  caption: { marginTop: -32 },
});
