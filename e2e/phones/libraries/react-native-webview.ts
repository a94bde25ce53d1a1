import { playModule } from '../nativeSide';

/** Tells the phone's web view whether to load what it has asked for. */
export const { shouldStartLoadWithLockIdentifier: answerLoad } =
  playModule<'shouldStartLoadWithLockIdentifier'>('RNCWebViewModule');
