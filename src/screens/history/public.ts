export { HISTORY_CART_TYPES } from './filters';
export { LabelStatus } from './LabelStatus';
