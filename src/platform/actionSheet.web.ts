import { type ActionSheetOptions } from './actionSheet';
import { alert } from './alert';

/** Browsers have no action sheet, so an alert offers the same choices. */
export const showActionSheet = ({ title, options }: ActionSheetOptions, choose: (index: number) => void) => {
  const [cancel, ...others] = options.map((text, index) => ({ text, onPress: () => choose(index) }));
  alert(title, undefined, [...others, { ...cancel, style: 'cancel' }]);
};
