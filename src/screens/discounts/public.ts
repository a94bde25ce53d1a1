export { DiscountOutOfScheduleRender, showDiscountOutOfScheduleSheet } from './DiscountOutOfSchedule';
export { DiscountSheet } from './DiscountSheet';
export { hasDiscount } from './documents';
export { type OutOfScheduleCampaign } from './schedule';
