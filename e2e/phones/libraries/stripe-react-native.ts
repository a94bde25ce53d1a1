import { playModule } from '../nativeSide';

export const stripe = playModule<'confirmPlatformPay'>('StripeSdk');
