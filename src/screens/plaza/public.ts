import { type ComponentType } from 'react';

import { lazyScreen } from '@/navigation/lazyScreen';

import { type PlazaSectionProps } from './sectionProps';

type Section = ComponentType<PlazaSectionProps>;

export const Promotions = lazyScreen(() => import('./Promotions'), 'Promotions') as Section;
export const Directory = lazyScreen(() => import('./Directory'), 'Directory') as Section;
