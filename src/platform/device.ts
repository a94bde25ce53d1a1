import * as Application from 'expo-application';
import * as Device from 'expo-device';
import { fetch as fetchNetwork } from '@react-native-community/netinfo';
import { Dimensions, Platform, StatusBar } from 'react-native';
import { initialWindowMetrics } from 'react-native-safe-area-context';

export const isIOS = Platform.OS === 'ios';
export const isAndroid = !isIOS;

/** The height of a status bar without a notch: what lies above it was made higher by one. */
const PLAIN_STATUS_BAR = isIOS ? 20 : 24;

export const hasNotch = (initialWindowMetrics?.insets.top ?? 0) > PLAIN_STATUS_BAR;
/** Absent on iOS. */
export const statusBarHeight = StatusBar.currentHeight;

export const getWindowSize = () => {
  // Android's first "window" leaves out the system's bars, behind which the app is drawn too. Can go with Android 14.
  const { width, height } = initialWindowMetrics?.frame ?? Dimensions.get(isIOS ? 'window' : 'screen');
  return { width, height };
};

export const appVersion = Application.nativeApplicationVersion;
export const buildNumber = Application.nativeBuildVersion;

/** Each fact is asked for on its own, so that one that can't be read takes none of the others with it. */
export const deviceQueries = {
  brand: () => Device.brand,
  // Asked about the mobile network by name, the library takes a phone on Wi-Fi for one without internet.
  carrier: async () => {
    const { details } = await fetchNetwork();
    return details && 'carrier' in details ? details.carrier : null;
  },
  model: () => Device.modelName,
  osVersion: () => Device.osVersion,
  manufacturer: () => Device.manufacturer,
  deviceId: () => (Device.modelId as string | null) ?? Device.designName,
  uniqueId: () => (isIOS ? Application.getIosIdForVendorAsync() : Application.getAndroidId()),
  isEmulator: () => !Device.isDevice,
} satisfies Record<string, () => unknown>;
