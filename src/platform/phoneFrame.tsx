import { reloadAppAsync } from 'expo';
import { type ComponentType } from 'react';
import { type LayoutChangeEvent, StyleSheet, View } from 'react-native';

const size = { width: 0, height: 0 };

/**
 * The app is laid out for the size that it starts with. The same screen in another one has got another display size in
 * Android's settings: the app starts again, with the ticket that was open.
 */
function onLayout({ nativeEvent: { layout } }: LayoutChangeEvent) {
  const { width, height } = size;
  const isSameShape = Math.abs(layout.width / layout.height - width / height) < 0.01;
  if (isSameShape && layout.width !== width) reloadAppAsync().catch(() => undefined);
  Object.assign(size, layout);
}

/** A phone needs no frame. */
export const inPhoneFrame = (App: ComponentType) =>
  function Phone() {
    return (
      <View onLayout={onLayout} style={styles.whole}>
        <App />
      </View>
    );
  };

const styles = StyleSheet.create({ whole: { flex: 1 } });
