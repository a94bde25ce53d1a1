import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { Picture, Text } from '@/components';

/** The parking's logo; its name while there is none. */
export function PARKING_IMG_DC({ img, parkingName = '' }: { img?: string | null; parkingName?: string }) {
  const [failed, setFailed] = useState('');
  return (
    <View style={styles.line}>
      {img && img !== failed ? (
        <Picture
          accessibilityLabel={parkingName}
          source={img}
          onError={() => setFailed(img)}
          style={styles.logo}
        />
      ) : (
        <Text predefined="Title3" numberOfLines={2} centred>
          {parkingName}
        </Text>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  line: { minHeight: 24, alignItems: 'center', justifyContent: 'center' },
  logo: { width: 225, maxWidth: '100%', height: 24 },
});
