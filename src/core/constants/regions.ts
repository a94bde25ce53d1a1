import { type ComponentType } from 'react';

import { type FlagProps, Mexico } from '@/assets/flags';

export interface Region {
  name: string;
  twoCode: string;
  code: string;
  flag: ComponentType<FlagProps>;
}

export const REGIONS: readonly Region[] = [{ name: 'México', twoCode: 'MX', code: 'MEX', flag: Mexico }];
