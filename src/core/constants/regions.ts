/** The regions that can be chosen. */
export const REGIONS = [{ name: 'México', twoCode: 'MX', code: 'MEX' }];
export type Region = (typeof REGIONS)[number];
