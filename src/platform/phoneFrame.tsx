import { reloadAppAsync } from 'expo';
import { type ComponentType } from 'react';
import { type LayoutChangeEvent, StyleSheet, View } from 'react-native';

const size = { width: 0, height: 0 };

/** The layout is computed once, so the app restarts when Android's display size setting has changed. */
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
