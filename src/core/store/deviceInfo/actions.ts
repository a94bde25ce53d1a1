import { type DeviceInfo } from '../initialState';

export const UPDATE_DEVICE_INFO_PROPERTIES = 'UPDATE_DEVICE_INFO_PROPERTIES';

export const updateDeviceInfoProperties = (payload: Partial<DeviceInfo>) => ({
  type: UPDATE_DEVICE_INFO_PROPERTIES,
  payload,
});
