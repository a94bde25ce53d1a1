import { NativeModules } from 'react-native';

import { nativeModule } from '../nativeModule';

export const cleverTap = nativeModule();
Object.assign(NativeModules, { CleverTapReact: cleverTap });
