export { DiscountRow, type DiscountRowProps, WEB_VALIDATION_ID } from './DiscountRow';
export { DISCOUNT_ICONS } from './icons';
