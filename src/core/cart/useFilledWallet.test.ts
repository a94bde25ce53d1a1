import { renderHook } from '@testing-library/react';

import { initialState } from '../store/initialState';
import { type PaymentMethod } from '../store/transaction/cart';
import { due } from './due';
import { useFilledWallet } from './useFilledWallet';

test.each<[string, PaymentMethod, number]>([
  ['who has nothing else to pay with', { type: '', id: null }, 1],
  ['who has a card', { type: 'CARD', id: 'c' }, 0],
])(
  'a wallet that is filled while a cart is open pays for %s, until it is switched off',
  (_, paymentMethod, times) => {
    const useWallet = jest.fn();
    const cart = { total: 55, walletCharge: 0, processorCharge: 55 };
    const { rerender } = renderHook(
      ({ balance }) => useFilledWallet(due({ cart, paymentMethod }, { ...initialState, balance }), useWallet),
      { initialProps: { balance: 0 } },
    );
    expect(useWallet).not.toHaveBeenCalled();
    for (const balance of [300, 300, 400]) rerender({ balance });
    expect(useWallet).toHaveBeenCalledTimes(times);
  },
);
