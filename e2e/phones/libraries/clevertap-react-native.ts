import { playModule } from '../nativeSide';

export const cleverTap = playModule('CleverTapReact');
