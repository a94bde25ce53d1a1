import { NativeModules } from 'react-native';

import { nativeModule } from '../nativeModule';

export const singular = nativeModule();
Object.assign(NativeModules, { SingularBridge: singular });
