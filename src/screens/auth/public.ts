export { userArchivedCode } from './archivedAccount';
export { logSocialLoginFailed } from './analytics';
export { LogOutButton, useCloseSession } from './closeSession';
export { logOut } from './signIn';
