import { playModule } from '../nativeSide';
import { onlyInFront } from './react-native';

/** Apple Pay's sheet. */
export const sheet = { show: jest.fn(), complete: jest.fn(() => Promise.resolve()) };
playModule('Payments', { ...sheet, show: onlyInFront(sheet.show) });
