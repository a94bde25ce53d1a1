import { useEffect, useEffectEvent } from 'react';

import { type Cart } from '@/core/store/transaction/cart';
import { showDiscountOutOfScheduleSheet } from '@/screens/discounts/public';

const showOutOfSchedule = showDiscountOutOfScheduleSheet();

/** Two scanners can be open, and both see the cart: only one of them tells. */
let told: Cart['discountNotInSchedule'];

/**
 * A new price can come without the cart's discount, because that doesn't hold at this hour. A sheet then says when it does.
 * Every new price ends up in the store, whoever asked for it, so this is the one place to look.
 */
export function useDiscountHours({ discountNotInSchedule: late }: Cart, isPaying: boolean) {
  const tell = useEffectEvent(() => {
    if (!late?.id || late === told) return;
    told = late;
    if (!isPaying) showOutOfSchedule(late);
  });
  useEffect(() => tell(), [late]);
}
