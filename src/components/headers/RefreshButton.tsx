import { Colors } from '@/theme';

import { type CleverTapProps } from '../analytics';
import { Icon } from '../Icon';
import { DiscButton } from './DiscButton';

interface RefreshButtonProps {
  /** What a screen reader calls it. */
  label: string;
  isBusy: boolean;
  onPress: () => unknown;
  cleverTap?: CleverTapProps;
}

/** For a header, in place of the help button. */
export const RefreshButton = ({ label, isBusy, ...rest }: RefreshButtonProps) => (
  <DiscButton {...rest} aria-label={label} aria-busy={isBusy} disabled={isBusy} isBusy={isBusy}>
    <Icon name="refresh" size={20} color={Colors.DarkCyan} />
  </DiscButton>
);
