import { createElement, type FunctionComponent } from 'react';

import { SCREENS_CONSTANTS } from '@/core/screens';
import { SCREENS_REGISTRY } from '@/navigation/registry';

interface MapProps {
  componentId: string;
  hideBackBtn: boolean;
  hideLogo: boolean;
}

/** The map of parkings takes the camera's place where there is nothing to scan. */
export const MapModule = ({ componentId }: { componentId: string }) =>
  createElement(
    SCREENS_REGISTRY.LOGGED[SCREENS_CONSTANTS.LOGGED.MAP]?.component as FunctionComponent<MapProps>,
    {
      componentId,
      hideBackBtn: true,
      hideLogo: false,
    },
  );
