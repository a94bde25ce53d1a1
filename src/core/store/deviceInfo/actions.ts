import { createAction } from '@reduxjs/toolkit';

import { type DeviceInfo } from '../initialState';

export const updateDeviceInfoProperties = createAction<Partial<DeviceInfo>>('UPDATE_DEVICE_INFO_PROPERTIES');
