import { playModule } from '../nativeSide';

/** Apple Pay's sheet. */
export const sheet = playModule<'show' | 'complete'>('Payments');
