import { type Quote, refetchTransaction } from '@/core/cart/operations';
import { type AppThunk } from '@/core/store';
import { showDiscountOutOfScheduleSheet } from '@/screens/discounts/public';

const showDiscountOutOfSchedule = showDiscountOutOfScheduleSheet();

/** Quotes the open cart again, and says so when its discount doesn't hold at this hour. */
export const fetchTransaction =
  (...request: Parameters<typeof refetchTransaction>): AppThunk<Promise<Quote>> =>
  async (dispatch, getState) => {
    const quote = await dispatch(refetchTransaction(...request));
    const isCurrent = getState().transaction.id === quote.id;
    if (isCurrent && quote.discountNotInSchedule?.id) showDiscountOutOfSchedule(quote.discountNotInSchedule);
    return quote;
  };
