/**
 * For what somebody waits for. Without a network it fails at once and says so; it isn't kept until there is one, and done
 * when nobody expects it any more.
 */
export const atOnce = { context: { skipQueue: true } };
