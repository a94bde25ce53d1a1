import { type StyleProp, type ViewStyle } from 'react-native';

import { type Establishment } from '@/core/scanner';
import { type RefreshProps } from '@/screens/home/public';

/** What the home and a parking's own screen give the section of a plaza. */
export interface PlazaSectionProps extends Partial<RefreshProps> {
  componentId: string;
  currentTab: string;
  appState: string;
  establishment: Establishment;
  /** If false, the section shows that it is out of service. */
  active: boolean;
  cleverTapName?: string | null;
  style?: StyleProp<ViewStyle>;
}
