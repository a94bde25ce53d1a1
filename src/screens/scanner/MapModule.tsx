import { type ComponentType } from 'react';

import { lazyScreen } from '@/navigation/lazyScreen';

interface MapProps {
  componentId: string;
  hideBackBtn: boolean;
  hideLogo: boolean;
}
const Map = lazyScreen(() => import('../home/Map'), 'Map') as unknown as ComponentType<MapProps>;

/** Takes the camera's place where there is nothing to scan. */
export const MapModule = ({ componentId }: { componentId: string }) => (
  <Map componentId={componentId} hideBackBtn hideLogo={false} />
);
