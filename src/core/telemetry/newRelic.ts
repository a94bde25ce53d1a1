type Category = 'PaymentMethods' | 'ParkingTransaction' | 'Scan' | 'TagRecharge';

/** Performance monitoring is switched off; its call sites stay, so that it can come back in one place. */
export const NewRelic = {
  startAgent: () => undefined,
  recordError: (_error: unknown) => undefined,
  recordBreadcrumb: (_name: string, _props?: object) => undefined,
  logEvent: (_category: Category, _name: string, _props?: object) => undefined,
  setUserId: (_id: string) => undefined,
};
