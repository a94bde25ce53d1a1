import { useEffect } from 'react';

import { outdatePrices } from '@/core/cart/freshPrice';
import { refreshWallet } from '@/core/cart/refreshWallet';

/** Nothing tells the app of a transfer or of cash, and whoever goes back from here has perhaps paid some in. */
export function useOutsideMoney(fromId?: string) {
  useEffect(() => {
    // The cart below comes into view before this screen has gone.
    outdatePrices();
    return () => refreshWallet(fromId);
  }, [fromId]);
}
