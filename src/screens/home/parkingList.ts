import { SCREEN_TYPE, SCREENS_CONSTANTS } from '@/core/screens';
import { pushScreen } from '@/navigation/pushScreen';

const { PARKING_DETAIL, ESTABLISHMENT_PICKER } = SCREENS_CONSTANTS.LOGGED;

export const openParking = (componentId: string, parkingId?: string) =>
  pushScreen(componentId, SCREEN_TYPE.LOGGED, PARKING_DETAIL, {}, { parkingId });

/** All parkings, to look at: it stays open below the one that is looked at. */
export const openParkingList = (componentId: string, federalEntity?: string) =>
  pushScreen(
    componentId,
    SCREEN_TYPE.LOGGED,
    ESTABLISHMENT_PICKER,
    {},
    {
      onSelect: ({ id }, list) => openParking(list.componentId, id),
      type: 'secondary',
      unmount: false,
      federalEntity,
      uxCamScreenName: 'Directory',
    },
  );
