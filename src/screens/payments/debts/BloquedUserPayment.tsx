import { useEffect } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import Animated, { FadeIn } from 'react-native-reanimated';

import { useInsets } from '@/core/device';
import { navigation, useBack } from '@/platform/navigation';
import { useTheme } from '@/theme';

import { BloquedUserComponent, type BloquedUserProps } from './BloquedUserComponent';
import { useCheckUserStatus } from './userStatus';

/** Stops a user who owes a disputed charge. */
export function BloquedUserPayment({
  componentId,
  chargeBack,
  wallet,
}: BloquedUserProps & { componentId: string }) {
  const { theme } = useTheme();
  const { top, bottom } = useInsets();
  // It asks the server again: the debt may be paid by now, in the bank's own app.
  const { userBloqued } = useCheckUserStatus();
  useEffect(() => {
    if (userBloqued) return () => void navigation.dismissOverlay(componentId);
  }, [userBloqued, componentId]);
  useBack(() => {
    void navigation.dismissOverlay(componentId);
    return true;
  });
  return (
    <Animated.View entering={FadeIn.duration(200)} style={styles.layer}>
      <ScrollView
        contentContainerStyle={[styles.middle, { paddingTop: top + 16, paddingBottom: bottom + 16 }]}
      >
        <BloquedUserComponent
          {...{ componentId, chargeBack, wallet }}
          containerStyle={[styles.card, theme.common.screen]}
        />
      </ScrollView>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  layer: { flex: 1, backgroundColor: 'rgba(0, 0, 0, 0.8)' },
  middle: { flexGrow: 1, justifyContent: 'center', paddingHorizontal: 16 },
  card: { borderRadius: 16, padding: 20 },
});
