import { useEffect, useEffectEvent, useRef } from 'react';

import { type SheetStateName } from '@/core/scanner';
import { type TransactionState } from '@/core/store/initialState';
import { navigation, useAppear } from '@/platform/navigation';

import { determineSheetState } from './chooseState';
import { type useSheetTrack } from './useSheetTrack';

const CARTS: readonly (SheetStateName | '')[] = [
  'PARKING_TRANSACTION',
  'PARKING_TRANSACTION_DIGITAL',
  'DIGITAL_TICKET',
  'VALET_TRANSACTION',
];

/**
 * A scanner that closes its cart moves on by itself: at once, or half a second later to the receipt of what a cashier took.
 * One that still shows its cart after this has been closed by another.
 */
const MOVES_ON = 1000;

/** A link can open a second scanner over this one: a cart found or closed there is found or closed here too. */
export function useReturn(
  componentId: string,
  transaction: TransactionState,
  { place, resetNavigation, getState }: ReturnType<typeof useSheetTrack>,
) {
  const { id } = transaction;
  const show = (state: SheetStateName) => {
    place({ state, index: 0 });
    resetNavigation();
  };

  const leaveClosed = useEffectEvent(() => {
    if (CARTS.includes(getState())) show('HOME');
  });
  useEffect(() => {
    if (id) return;
    const timer = setTimeout(() => leaveClosed(), MOVES_ON);
    return () => clearTimeout(timer);
  }, [id]);

  const leftWith = useRef<string | null>(null);
  const leave = useEffectEvent(() => void (leftWith.current = id));
  useEffect(
    () => navigation.on('disappear', (screen) => screen.componentId === componentId && leave()),
    [componentId],
  );
  useAppear(componentId, () => {
    const isNew = !!id && leftWith.current !== null && leftWith.current !== id;
    leftWith.current = null;
    // What the sheet has done by itself meanwhile, a receipt for example, stays.
    if (isNew && getState() === 'HOME') show(determineSheetState(transaction));
  });
}
