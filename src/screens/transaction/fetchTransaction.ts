import { type Quote, refetchTransaction } from '@/core/cart/operations';
import { whileOpen } from '@/core/cart/whileOpen';
import { type AppThunk } from '@/core/store';
import { showDiscountOutOfScheduleSheet } from '@/screens/discounts/public';

const showDiscountOutOfSchedule = showDiscountOutOfScheduleSheet();

/**
 * Quotes the open cart again, and says so when its discount doesn't hold at this hour. Nothing comes back once another
 * ticket has taken its place.
 */
export const fetchTransaction =
  (...request: Parameters<typeof refetchTransaction>): AppThunk<Promise<Quote | undefined>> =>
  async (dispatch) => {
    const quote = await whileOpen(() => dispatch(refetchTransaction(...request)));
    if (quote?.discountNotInSchedule?.id) showDiscountOutOfSchedule(quote.discountNotInSchedule);
    return quote;
  };
