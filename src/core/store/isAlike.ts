const typeOf = (value: unknown) => (Array.isArray(value) ? 'list' : value === null ? 'null' : typeof value);

/** Whether two values have the same type, where a list and null count as types of their own. */
export const isAlike = (one: unknown, other: unknown) => typeOf(one) === typeOf(other);

/** A record with named members: neither a list nor null. */
export const isRecord = (value: unknown): value is Record<string, unknown> => isAlike(value, {});
