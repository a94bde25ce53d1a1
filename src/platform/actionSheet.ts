import { ActionSheetIOS } from 'react-native';

export interface ActionSheetOptions {
  title: string;
  /** The first one cancels. */
  options: string[];
  mode: 'light' | 'dark';
}

/** The system's list of choices on iOS; `choose` hears the place of the chosen one. */
export const showActionSheet = (
  { options, mode, title }: ActionSheetOptions,
  choose: (index: number) => void,
) =>
  ActionSheetIOS.showActionSheetWithOptions(
    { title, options, cancelButtonIndex: 0, userInterfaceStyle: mode },
    choose,
  );
