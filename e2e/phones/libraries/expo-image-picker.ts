import { playExpoModule } from '../nativeSide';

const allow = () => Promise.resolve({ status: 'granted', granted: true, canAskAgain: true });

playExpoModule('ExponentImagePicker', {
  getCameraPermissionsAsync: allow,
  requestCameraPermissionsAsync: allow,
});
