/** A phone has one app and one storage; only a browser shares its storage among windows. */
export const onStoredElsewhere = (_name: string, _tell: (text: string) => void) => undefined;
export const startAgain = () => undefined;
