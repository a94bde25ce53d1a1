import campaign from '@/assets/pictures/discountCampaign.svg';
import coupon from '@/assets/pictures/discountCoupon.svg';
import goldenTicket from '@/assets/pictures/discountGoldenTicket.svg';
import validation from '@/assets/pictures/discountValidation.svg';

export const DISCOUNT_ICONS = {
  COUPON: coupon,
  VALIDATION: validation,
  DISCOUNT: campaign,
  GOLDEN_TICKET: goldenTicket,
};
