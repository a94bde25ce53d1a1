export { logSocialLoginFailed } from './analytics';
export { showAccountArchived, userArchivedCode } from './archivedAccount';
export { LogOutButton, useCloseSession } from './closeSession';
export { RegionPicker } from './RegionPicker';
export { logIn, logOut } from './signIn';
