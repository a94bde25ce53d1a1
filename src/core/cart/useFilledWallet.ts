import { useEffect, useEffectEvent } from 'react';

import { type Due } from './due';

/**
 * Who has nothing else to pay with and fills the wallet has filled it for this payment: it is used without being switched
 * on. Who then switches it off keeps it off.
 */
export function useFilledWallet({ means, obstacle, cart }: Due, switchOn: () => unknown) {
  const pay = useEffectEvent(() => {
    if (obstacle === 'NO_METHOD' && !cart.walletCharge) switchOn();
  });
  useEffect(() => {
    if (means.wallet) pay();
  }, [means.wallet]);
}
