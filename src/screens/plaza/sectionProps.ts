import { type StyleProp, type ViewStyle } from 'react-native';

import { type Establishment } from '@/core/scanner';
import { TABS_STACKS } from '@/core/screens';
import { APP_STATES } from '@/core/store/app/constants';
import { type RefreshProps } from '@/screens/home/public';

/** What the home and a parking's own screen give the section of a plaza. */
export interface PlazaSectionProps extends Partial<RefreshProps> {
  componentId: string;
  currentTab: string;
  appState: string;
  establishment: Establishment;
  /** False: it shows that it is out of service. */
  active: boolean;
  cleverTapName?: string | null;
  style?: StyleProp<ViewStyle>;
}

/** Nobody looks at a carousel on another tab, nor at an app in the background. */
export const useIsSeen = ({ appState, currentTab }: Pick<PlazaSectionProps, 'appState' | 'currentTab'>) =>
  appState === APP_STATES.ACTIVE && currentTab === TABS_STACKS.SCANNER;
