import { createAction } from '@reduxjs/toolkit';

import { type DeviceInfo } from '../initialState';

export const UPDATE_DEVICE_INFO_PROPERTIES = createAction<Partial<DeviceInfo>>(
  'UPDATE_DEVICE_INFO_PROPERTIES',
);

export { UPDATE_DEVICE_INFO_PROPERTIES as updateDeviceInfoProperties };
