import Constants from 'expo-constants';

import { getPlayedPhone } from './playedPhone';
import { randomText } from './random';

const phone = getPlayedPhone();

export const isIOS = phone.os === 'ios';
export const isAndroid = !isIOS;

export const hasNotch = phone.notch ?? false;
export const statusBarHeight: number | undefined = isIOS ? undefined : 0;

export const getWindowSize = () => ({ width: window.innerWidth, height: window.innerHeight });

export const appVersion = Constants.expoConfig?.version ?? null;
export const buildNumber: string | null = '1';

const model = isIOS
  ? { brand: 'Apple', manufacturer: 'Apple', model: 'iPhone', deviceId: 'iPhone', osVersion: '18.5' }
  : { brand: 'Android', manufacturer: 'Android', model: 'Phone', deviceId: 'phone', osVersion: '15' };

const INSTALL_KEY = 'device.installId';

function getInstallId() {
  const known = localStorage.getItem(INSTALL_KEY);
  if (known) return known;
  const id = randomText(16);
  localStorage.setItem(INSTALL_KEY, id);
  return id;
}

export const deviceQueries = {
  brand: () => model.brand,
  carrier: () => null,
  model: () => model.model,
  osVersion: () => model.osVersion,
  manufacturer: () => model.manufacturer,
  deviceId: () => model.deviceId,
  uniqueId: getInstallId,
  isEmulator: () => phone.emulator ?? false,
} satisfies Record<string, () => unknown>;
