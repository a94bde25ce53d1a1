/** Whether two values have the same type, where a list and null count as types of their own. */
export const isAlike = (one: unknown, other: unknown) =>
  typeof one === typeof other &&
  Array.isArray(one) === Array.isArray(other) &&
  (one === null) === (other === null);

/** A record with named members: neither a list nor null. */
export const isRecord = (value: unknown): value is Record<string, unknown> => isAlike(value, {});
