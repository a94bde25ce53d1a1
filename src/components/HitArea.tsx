import { type Insets } from 'react-native';

/** Phones widen a control's touch area by themselves. */
export const HitArea = (_: { slop?: Insets | number | null }) => null;
