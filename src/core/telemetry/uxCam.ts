import { ENV_VARIABLES } from '@/core/constants';
import { getStateStore } from '@/core/store';
import { recording } from '@/platform/telemetry';

import { quiet } from './quiet';

function canUseUXCam() {
  const state = getStateStore()?.getState();
  return !!state && state.remoteConfigFeatureFlags.uxCamEnabled && !state.deviceInfo.isEmulator;
}

let isRecording = false;

/** Session recording. Screen tags and hidden views work even while `canUseUXCam` is false. */
export const UXcam = quiet({
  init: () =>
    recording.start({
      appKey: ENV_VARIABLES.UX_CAM_KEY(),
      schematicRecordings: true,
      automaticScreenNames: false,
      improvedScreenCapture: true,
      crashHandling: false,
      // Requests carry the user's bearer token.
      networkLogging: false,
    }),

  setUserId(id?: string | null) {
    if (id && canUseUXCam()) recording.setUserId(id);
  },

  startRecording() {
    if (isRecording || !canUseUXCam()) return;
    recording.open();
    isRecording = true;
  },

  stopRecording() {
    if (!isRecording) return;
    isRecording = false;
    recording.closeAndUpload();
  },

  allowShortBreak(allow = true) {
    if (isRecording || canUseUXCam()) recording.allowShortBreak(allow);
  },

  setTagName(name?: string | null) {
    if (name) recording.tagScreen(name);
  },

  occludeSensitiveView(view: unknown) {
    if (view) recording.occlude(view);
  },

  unOccludeSensitiveView(view: unknown) {
    if (view) recording.unocclude(view);
  },

  occludeTextFields: () => recording.occludeTextFields(true),
  removeOccludeTextFields: () => recording.occludeTextFields(false),

  logEvent({ event = '', props = {} }: { event?: string; props?: object }) {
    if (canUseUXCam()) recording.logEvent(event, props);
  },
});
