import { ImageManipulator, SaveFormat } from 'expo-image-manipulator';
import { type ImagePickerAsset, launchCameraAsync, launchImageLibraryAsync } from 'expo-image-picker';

export type PhotoSource = 'camera' | 'gallery';

export const needsCameraPermission = true;

async function fitInto(largest: number, { uri, width, height }: ImagePickerAsset) {
  const image = ImageManipulator.manipulate(uri);
  if (Math.max(width, height) > largest)
    image.resize(width > height ? { width: largest } : { height: largest });
  const drawn = await image.renderAsync();
  return (await drawn.saveAsync({ format: SaveFormat.JPEG, compress: 0.85 })).uri;
}

/** The URI of one photo, no side longer than `largest`; null if the user cancels. */
export async function pickPhoto(source: PhotoSource, largest: number): Promise<string | null> {
  const launch = source === 'camera' ? launchCameraAsync : launchImageLibraryAsync;
  const { assets } = await launch({ mediaTypes: 'images' });
  return assets?.[0] ? fitInto(largest, assets[0]) : null;
}
