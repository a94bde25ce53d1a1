import { StyleSheet, View } from 'react-native';

import { Picture, Text } from '@/components';
import { Colors, MIDDLE } from '@/theme';

interface FaceProps {
  name: string;
  picture?: string | null;
  size: number;
}

/** The user's photo, or the initial of the name. */
export function Face({ name, picture, size }: FaceProps) {
  const disc = { width: size, height: size, borderRadius: size / 2 };
  if (picture) return <Picture source={{ uri: picture }} contentFit="cover" style={disc} />;
  return (
    <View aria-hidden style={[disc, styles.initial]}>
      <Text predefined="Title2" color={Colors.White}>
        {name.charAt(0).toUpperCase()}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  initial: { ...MIDDLE, backgroundColor: Colors.Violet500 },
});
