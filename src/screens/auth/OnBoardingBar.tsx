import { StyleSheet, View } from 'react-native';
import Animated, { interpolate, type SharedValue, useAnimatedStyle } from 'react-native-reanimated';

import { Icon, Text, TouchableNoFeedBack } from '@/components';
import { t } from '@/i18n';
import { Colors, MIDDLE, useTheme } from '@/theme';

import { LAST_STEP, STEPS } from './OnBoardingStep';

type Position = { animValue: SharedValue<number> };

function Dot({ step, animValue }: Position & { step: number }) {
  const look = useAnimatedStyle(() => {
    const around = [step - 1, step, step + 1];
    return {
      width: interpolate(animValue.value, around, [10, 30, 10], 'clamp'),
      opacity: interpolate(animValue.value, around, [0.6, 1, 0.6], 'clamp'),
    };
  });
  return <Animated.View style={[styles.dot, look]} />;
}

export const Pagination = ({ animValue }: Position) => (
  <View aria-hidden style={styles.row}>
    {STEPS.map((_, step) => (
      <Dot key={step} step={step} animValue={animValue} />
    ))}
  </View>
);

interface NextButtonProps extends Position {
  isLast: boolean;
  disabled: boolean;
  onPress: () => unknown;
}

/** A round arrow, which widens into the word for starting as the last step comes. */
export function NextButton({ animValue, isLast, disabled, onPress }: NextButtonProps) {
  const { backgroundColor } = useTheme().theme.button.primary.container;
  const end = [LAST_STEP - 0.1, LAST_STEP];
  const face = useAnimatedStyle(() => ({
    width: interpolate(animValue.value, end, [56, 140], 'clamp'),
    borderRadius: interpolate(animValue.value, end, [56, 32], 'clamp'),
  }));
  const arrow = useAnimatedStyle(() => ({ opacity: interpolate(animValue.value, end, [1, 0], 'clamp') }));
  const word = useAnimatedStyle(() => ({ opacity: interpolate(animValue.value, end, [0, 1], 'clamp') }));
  return (
    <TouchableNoFeedBack
      aria-label={t(isLast ? 'screens.onBoarding.button' : 'common.next')}
      disabled={disabled}
      onPress={onPress}
    >
      <Animated.View style={[styles.face, { backgroundColor }, face]}>
        <Animated.View style={[styles.inside, arrow]}>
          <Icon family="Ionicons" name="arrow-forward" size={28} color={Colors.White} />
        </Animated.View>
        <Animated.View style={[styles.inside, word]}>
          <Text predefined="Headline" numberOfLines={1} color={Colors.White}>
            {t('screens.onBoarding.button')}
          </Text>
        </Animated.View>
      </Animated.View>
    </TouchableNoFeedBack>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row' },
  dot: { height: 10, marginHorizontal: 6, borderRadius: 5, backgroundColor: Colors.DarkCyan },
  face: { height: 56 },
  inside: { ...StyleSheet.absoluteFill, ...MIDDLE },
});
