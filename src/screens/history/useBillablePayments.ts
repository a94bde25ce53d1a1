import { useEffect, useEffectEvent, useState } from 'react';

import { TRANSACTION_STATUS } from '@/core/constants/transaction';
import { getGraphQLClient } from '@/core/store';

import { BILLABLE_CARTS, type BillableCart } from './documents';

const { INVOICE_IN_PROGRESS } = TRANSACTION_STATUS;

/** What can be invoiced now, and what is being invoiced already. */
export function useBillablePayments() {
  const [carts, setCarts] = useState<readonly BillableCart[]>();
  const [selectedList, setSelectedList] = useState<string[]>([]);
  const [loading, setLoading] = useState(true);
  const [error, setError] = useState(false);

  const load = async () => {
    setError(false);
    setLoading(true);
    try {
      const { data } = await getGraphQLClient().query({
        query: BILLABLE_CARTS,
        fetchPolicy: 'network-only',
      });
      const billable = data?.cartsBillable;
      if (!Array.isArray(billable)) throw new Error('The answer has no payments');
      setCarts(billable);
      // What is gone or locked by now could no longer be taken back.
      const free = billable.flatMap(({ id, status }) => (status === INVOICE_IN_PROGRESS ? [] : [id]));
      setSelectedList((ids) => ids.filter((id) => free.includes(id)));
    } catch {
      setError(true);
    }
    setLoading(false);
  };
  const begin = useEffectEvent(() => void load());
  useEffect(() => begin(), []);

  const toggle = ({ id }: BillableCart) =>
    setSelectedList((ids) => (ids.includes(id) ? ids.filter((one) => one !== id) : [...ids, id]));

  /** They stay in the list, locked, until the back end says what became of them. */
  const lock = (ids: readonly string[]) => {
    setSelectedList([]);
    setCarts((known) =>
      known?.map((cart) => (ids.includes(cart.id) ? { ...cart, status: INVOICE_IN_PROGRESS } : cart)),
    );
  };
  // A list that is there outlives a load that fails.
  return { carts, selectedList, loading, hasFailed: error && !carts, load, toggle, lock };
}
