import { playModule } from '../nativeSide';

export const oneSignal = playModule('OneSignal', {
  hasNotificationPermission: () => Promise.resolve(false),
});
