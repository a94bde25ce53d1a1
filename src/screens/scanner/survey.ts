import { SCREEN_TYPE, SCREENS_CONSTANTS } from '@/core/screens';
import { getStateStore } from '@/core/store';
import { Firebase } from '@/core/telemetry/firebase';
import { pushScreen } from '@/navigation/pushScreen';

import { askNearestParking } from './searchParkings';

/** Asks a new user far from our parkings how they heard of the app. */
export async function showSurveyFrom(componentId: string) {
  if (!getStateStore().getState().remoteConfigFeatureFlags.growthResearch) return;
  try {
    const data = await askNearestParking();
    if (!data?.farEnough) return;
    const options = {
      layout: { componentBackgroundColor: 'transparent' },
      overlay: { interceptTouchOutside: true },
    };
    pushScreen(componentId, SCREEN_TYPE.LOGGED, SCREENS_CONSTANTS.LOGGED.SURVEY_OVERLAY, options, { data });
  } catch (error) {
    Firebase.recordError(error);
  }
}
