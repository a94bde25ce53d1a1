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

/** A link can open a second scanner over this one: a cart found or closed there is found or closed here too. */
export function useReturn(
  componentId: string,
  transaction: TransactionState,
  { place, resetNavigation, getState }: ReturnType<typeof useSheetTrack>,
) {
  const { id } = transaction;
  const leftWith = useRef<string | null>(null);
  const leave = useEffectEvent(() => void (leftWith.current = id));
  useEffect(
    () => navigation.on('disappear', (screen) => screen.componentId === componentId && leave()),
    [componentId],
  );
  useAppear(componentId, () => {
    const changed = leftWith.current !== null && leftWith.current !== id;
    leftWith.current = null;
    const shown = getState();
    // What the sheet has done by itself meanwhile, a receipt for example, stays.
    if (!changed || (id ? shown !== 'HOME' : !CARTS.includes(shown))) return;
    place({ state: id ? determineSheetState(transaction) : 'HOME', index: 0 });
    resetNavigation();
  });
}
