import { Image, type ImageStyle } from 'expo-image';
import { useState } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import Animated, { FadeIn } from 'react-native-reanimated';

import { Text } from '@/components';
import { SCREEN_WIDTH } from '@/core/device';
import { t } from '@/i18n';
import { Colors, MIDDLE } from '@/theme';

/** Width over height of every promotion's picture. */
export const PROM_ASPECT_RATIO = 16 / 9;
export const CARD_WIDTH = 300;
export const PROMOTION_WIDTH = SCREEN_WIDTH * 0.8;

interface PromotionCardProps {
  img?: string | null;
  size?: number | '100%';
  style?: StyleProp<ViewStyle>;
  imgStyle?: StyleProp<ImageStyle>;
  nativeID?: string;
  delay?: number;
}

export function PromotionCard({
  img,
  size = CARD_WIDTH,
  style,
  imgStyle,
  nativeID,
  delay = 0,
}: PromotionCardProps) {
  const [failed, setFailed] = useState<string | null>();
  const box = { width: size, aspectRatio: PROM_ASPECT_RATIO } as const;
  return (
    <Animated.View entering={FadeIn.duration(350).delay(delay)} style={style}>
      {img && failed !== img ? (
        <Image
          source={{ uri: img }}
          nativeID={nativeID}
          accessibilityLabel=""
          contentFit="cover"
          onError={() => setFailed(img)}
          style={[styles.picture, box, imgStyle]}
        />
      ) : (
        <View style={[styles.picture, styles.missing, box]}>
          <Text predefined="Subhead">{t('screens.promotionView.imgNotFound')}</Text>
        </View>
      )}
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  picture: { borderRadius: 16, backgroundColor: Colors.Polar },
  missing: MIDDLE,
});
