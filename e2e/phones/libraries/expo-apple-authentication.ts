import { playExpoModule } from '../nativeSide';

export const apple = playExpoModule<'requestAsync' | 'getCredentialStateAsync'>('ExpoAppleAuthentication');
