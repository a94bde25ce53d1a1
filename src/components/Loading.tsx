import Animated from 'react-native-reanimated';

import { t } from '@/i18n';
import { Colors } from '@/theme';

export interface LoadingProps {
  size?: number;
  /** The turning quarter of the ring. */
  color?: string;
  otherColor?: string;
  borderWidth?: number;
}

// Declared, not driven: it turns smoothly while the script thread is busy with what it announces.
const TURN = {
  animationName: { from: { transform: [{ rotate: '0deg' }] }, to: { transform: [{ rotate: '360deg' }] } },
  animationDuration: 1000,
  animationTimingFunction: 'linear',
  animationIterationCount: 200,
} as const;

export const Loading = ({
  size = 32,
  color = Colors.White,
  otherColor = Colors.DarkCyan,
  borderWidth,
}: LoadingProps) => (
  <Animated.View
    role="progressbar"
    aria-label={t('common.loading')}
    style={[
      {
        width: size,
        height: size,
        borderRadius: size / 2,
        borderWidth: borderWidth || size * 0.1,
        borderColor: otherColor,
        borderLeftColor: color,
      },
      TURN,
    ]}
  />
);
