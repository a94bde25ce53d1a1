export { DiscountOutOfScheduleRender, showDiscountOutOfScheduleSheet } from './DiscountOutOfSchedule';
export { DiscountSheet } from './DiscountSheet';
export { type OutOfScheduleCampaign } from './schedule';
