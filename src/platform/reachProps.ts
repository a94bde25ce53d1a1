import { type Ref } from 'react';
import { type View, type ViewProps } from 'react-native';

export type ReachProps = Pick<ViewProps, 'children' | 'style'> & { isOpen: boolean; ref?: Ref<View> };
