import { playModule } from '../nativeSide';
import { onlyInFront } from './react-native';

export const stripe = { confirmPlatformPay: jest.fn() };
playModule('StripeSdk', { confirmPlatformPay: onlyInFront(stripe.confirmPlatformPay) });
