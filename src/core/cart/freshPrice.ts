/** For so long a price needn't be asked for again, in ms. */
const FRESH = 10_000;

const askedAt = new WeakMap<object, number>();
let changedAt = -Infinity;

/** Keeps when a cart's price was asked for. */
export const notePrice = (cart: object, at: number) => void askedAt.set(cart, at);

/** Whatever prices depend on has changed: money has moved, a discount was used, a plan begun. */
export const outdatePrices = () => void (changedAt = performance.now());

/** Whether a cart's price is seconds old, with nothing changed since. */
export function isPriceFresh(cart: object) {
  const at = askedAt.get(cart) ?? -Infinity;
  return at > changedAt && performance.now() - at < FRESH;
}
