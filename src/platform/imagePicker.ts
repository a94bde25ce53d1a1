import { launchCameraAsync, launchImageLibraryAsync, requestCameraPermissionsAsync } from 'expo-image-picker';

export type PhotoSource = 'camera' | 'gallery';

const REQUEST = { mediaTypes: 'images', quality: 0.7 } as const;

/** The address of one photo on this device; null when the user changes their mind. */
export async function pickPhoto(source: PhotoSource, _largest: number): Promise<string | null> {
  if (source === 'camera' && !(await requestCameraPermissionsAsync()).granted) return null;
  const launch = source === 'camera' ? launchCameraAsync : launchImageLibraryAsync;
  const { assets } = await launch(REQUEST);
  return assets?.[0]?.uri ?? null;
}
