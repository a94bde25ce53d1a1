import { type Ref } from 'react';
import { type View, type ViewProps } from 'react-native';

export type ReachProps = Pick<ViewProps, 'children' | 'style' | 'onLayout'> & {
  isOpen: boolean;
  ref?: Ref<View>;
};
