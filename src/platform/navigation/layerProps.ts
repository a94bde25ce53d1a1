import { type ReactNode } from 'react';
import { type StyleProp, type ViewStyle } from 'react-native';

export interface LayerProps {
  /** `behind`: seen, but out of reach; `covered`: mounted, but neither seen nor reached. */
  reach: 'front' | 'behind' | 'covered';
  holdsFocus: boolean;
  passesTouches: boolean;
  /** By which a browser's screen reader jumps from part to part. */
  landmark?: 'main' | 'navigation';
  style: StyleProp<ViewStyle>;
  children: ReactNode;
}
