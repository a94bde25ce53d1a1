import { playModule } from '../nativeSide';
import { leaveApp, returnToApp } from './react-native';

export const oneSignal = playModule('OneSignal', {
  hasNotificationPermission: () => Promise.resolve(false),
});

/** The user will leave the next question for notifications, and return by the app's icon. Android then never answers. */
export const leaveNextQuestion = () =>
  oneSignal.requestNotificationPermission!.mockImplementationOnce(() => {
    setTimeout(() => (leaveApp(), returnToApp()));
    return new Promise(() => undefined);
  });
