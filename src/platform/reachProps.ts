import { type ViewProps } from 'react-native';

export type ReachProps = Pick<ViewProps, 'children' | 'style'> & { isOpen: boolean };
