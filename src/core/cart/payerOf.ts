import { DEFAULT_PAYMENT_METHODS, type MethodKind, METHODS } from '../store/payments/actions';
import { type Cart, type PaymentMethod } from '../store/transaction/cart';

const { CARD } = DEFAULT_PAYMENT_METHODS;
const METHOD_KINDS = Object.keys(METHODS) as MethodKind[];

/** What kind of method an order calls by this name. Of cards it names the processor. */
export const kindNamed = (processorName?: string | null): MethodKind =>
  METHOD_KINDS.find((kind) => METHODS[kind].names.some((name) => name === processorName)) ?? CARD;

/** The method that the server has for an order: another request may have been first, with another one. */
export function payerOf({
  data,
  processorName,
}: Pick<Cart, 'data' | 'processorName'>): PaymentMethod | undefined {
  const card = data?.card;
  if (card) return { type: CARD, id: card.id, extraData: card };
  const type = kindNamed(processorName);
  return type === CARD ? undefined : { type };
}
