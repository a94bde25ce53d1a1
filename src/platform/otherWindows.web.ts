/** Tells what another window of this browser has written under a name into the storage that they share. */
export const onStoredElsewhere = (name: string, tell: (text: string) => void) =>
  addEventListener('storage', ({ key, newValue }) => {
    if (key === name && newValue) tell(newValue);
  });

export const startAgain = () => location.reload();
