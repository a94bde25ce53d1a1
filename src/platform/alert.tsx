import { Alert, type AlertButton } from 'react-native';

export type { AlertButton };

/** The system's own alert. */
export const alert = (title: string, message?: string, buttons?: AlertButton[]) =>
  Alert.alert(title, message, buttons);

/** The system draws its alerts itself. */
export const AlertHost = () => null;
