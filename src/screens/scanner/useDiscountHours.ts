import { useEffect, useEffectEvent } from 'react';

import { type Cart } from '@/core/store/transaction/cart';
import { showDiscountOutOfScheduleSheet } from '@/screens/discounts/public';

const showOutOfSchedule = showDiscountOutOfScheduleSheet();

/** One scanner can lie over another, and both see the cart. */
let told: Cart['discountNotInSchedule'];

/**
 * A new price can come without the cart's discount, because that doesn't hold at this hour. Whoever asked for the price, it
 * is told here when it does.
 */
export function useDiscountHours({ discountNotInSchedule: late }: Cart, isPaying: boolean) {
  const tell = useEffectEvent(() => {
    if (!late?.id || late === told) return;
    told = late;
    if (!isPaying) showOutOfSchedule(late);
  });
  useEffect(() => tell(), [late]);
}
