import { Colors } from '@/theme';

import { Disc } from './Disc';
import { Icon, type IconName } from './Icon';

/** The picture of what has none of its own: an empty list, a search without a result. */
export const IconDisc = ({ name }: { name: IconName }) => (
  <Disc size={88}>
    <Icon name={name} size={44} color={Colors.DarkCyan} />
  </Disc>
);
