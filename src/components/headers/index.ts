export { CardRow } from './CardRow';
export { CollapsableHeaderScreen } from './CollapsableHeaderScreen';
export { ScreenHeader } from './ScreenHeader';
export { ScreenHeader2 } from './ScreenHeader2';
export { ScrollableHeader } from './ScrollableHeader';
export { ShutDown } from './ShutDown';
