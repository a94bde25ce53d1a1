import { Accuracy, getCurrentPositionAsync } from 'expo-location';

export interface Position {
  latitude: number;
  longitude: number;
}

/** One precise position. Without a time limit the system decides how long it looks. */
export async function getPosition(timeout?: number): Promise<Position> {
  const position = getCurrentPositionAsync({
    accuracy: Accuracy.High,
    // Android would offer to switch location on. Whoever declines comes back to the app, which looks for them again.
    mayShowUserSettingsDialog: false,
  });
  if (!timeout) return (await position).coords;
  let timer: ReturnType<typeof setTimeout> | undefined;
  const limit = new Promise<never>((_, reject) => {
    timer = setTimeout(() => reject(new Error('No position in time')), timeout);
  });
  try {
    return (await Promise.race([position, limit])).coords;
  } finally {
    clearTimeout(timer);
  }
}
