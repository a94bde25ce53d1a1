import { type Quote, refetchTransaction } from '@/core/cart/operations';
import { whileOpen } from '@/core/cart/whileOpen';
import { type AppThunk } from '@/core/store';

/** Quotes the open cart again. Nothing comes back once another ticket has taken its place. */
export const fetchTransaction =
  (...request: Parameters<typeof refetchTransaction>): AppThunk<Promise<Quote | undefined>> =>
  (dispatch) =>
    whileOpen(() => dispatch(refetchTransaction(...request)));
