import { Colors } from '@/theme';

import { Disc } from './Disc';
import { Icon, type IconName } from './Icon';

/** The picture for an empty list or a search without results. */
export const IconDisc = ({ name }: { name: IconName }) => (
  <Disc size={88}>
    <Icon name={name} size={44} color={Colors.DarkCyan} />
  </Disc>
);
