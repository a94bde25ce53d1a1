export { showAccountArchived, userArchivedCode } from './archivedAccount';
export { LogOutButton, useCloseSession } from './closeSession';
export { logIn, logOut } from './signIn';
