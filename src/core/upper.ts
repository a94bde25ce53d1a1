import { type ReactNode } from 'react';

import { type Opening, type ScreenId, type ScreenType } from './screens';

/**
 * What core and the kit call of the layers above them. Start-up hands the real functions in, once, before anything
 * is drawn, so that the lower layers import nothing from above.
 */
export interface Upper {
  pushScreen<Id extends ScreenId>(
    componentId: string,
    screenType: ScreenType,
    screenId: Id,
    ...opening: Opening<Id>
  ): void;
  showDialog(props: object): void;
  showFeatureDisabled(texts: object, fromId?: string): void;
  startLoggedNavigation(): Promise<void>;
  startValidateSessionNavigation(): unknown;
  updateTabsTitles(): void;
  handleURL(url: string, dispatch: unknown): Promise<void>;
  /** A store action that signs the user out. */
  logOut(options?: object): unknown;
  /** A store action that quotes the open cart again. */
  refetchTransaction(newVariables?: object, checkInProgress?: boolean): unknown;
  /** A store action that asks whether this device can pay with Apple Pay. */
  checkApplePaySupport(): unknown;
  renderAppContent(props: {
    children: ReactNode;
    graphQLClient: unknown;
    store: unknown;
    onAppError(error: unknown): void;
  }): ReactNode;
  useTheme(): { theme: { common: { screen: { backgroundColor: string } } } };
  Colors: Record<'DarkCyan' | 'White' | 'LightGray' | 'Black', string>;
}

const given: Partial<Upper> = {};

export const provideUpper = (functions: Partial<Upper>) => void Object.assign(given, functions);

export const upper = new Proxy({} as Upper, {
  get(_, name: keyof Upper) {
    const value = given[name];
    if (!value) throw new Error(`Start-up has not provided ${name} yet`);
    return value;
  },
});
