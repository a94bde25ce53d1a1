export { HISTORY_CART_TYPES } from './rules';
export { LabelStatus } from './LabelStatus';
