import { createContext, useContext } from 'react';

export const ScreenName = createContext<string | null>(null);

/** The analytics name of the screen around a component. The names of the screen's controls begin with it. */
export const useScreenName = () => useContext(ScreenName);
