export { DiscountOutOfScheduleRender, showDiscountOutOfScheduleSheet } from './DiscountOutOfSchedule';
export { DiscountRow, type DiscountRowProps, WEB_VALIDATION_ID } from './DiscountRow';
export { DiscountSheet } from './DiscountSheet';
export { DISCOUNT_ICONS } from './icons';
export { type OutOfScheduleCampaign } from './schedule';
