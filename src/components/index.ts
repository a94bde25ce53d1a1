export { cleverTapProps } from './analytics';
export { Button } from './Button';
export { Loading } from './Loading';
export { Text } from './Text';
export { Touchable } from './Touchable';
export { TouchableNoFeedBack } from './TouchableNoFeedBack';
