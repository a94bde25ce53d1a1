import { type ComponentProps } from 'react';

import { RegionPicker } from './RegionPicker';
import { ShutDownSheet } from './ShutDownSheet';
import { SocialLoginSheet } from './SocialLoginSheet';

interface WelcomeSheetsProps {
  region: ComponentProps<typeof RegionPicker>;
  progress: ComponentProps<typeof SocialLoginSheet>;
  appActive: boolean;
}

export const WelcomeSheets = ({ region, progress, appActive }: WelcomeSheetsProps) => (
  <>
    <RegionPicker {...region} />
    <SocialLoginSheet {...progress} />
    <ShutDownSheet appActive={appActive} />
  </>
);
