import { playModule } from '../nativeSide';

export const singular = playModule('SingularBridge');
