import { useEffect } from 'react';

import { refreshWallet } from '@/core/cart/refreshWallet';

/** Nothing tells the app of a transfer or of cash, and whoever goes back from here has perhaps paid some in. */
export function useOutsideMoney(fromId?: string) {
  useEffect(() => () => refreshWallet(fromId), [fromId]);
}
