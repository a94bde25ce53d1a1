import { useMemo } from 'react';

import { useAppSelector } from '@/core/store';
import { type PaymentMethodVars } from '@/screens/payments/public';

/** What a recharge accepts now. */
export function useRechargeFlags() {
  const flags = useAppSelector(({ remoteConfigFeatureFlags }) => remoteConfigFeatureFlags.rechargeTagPayment);
  const prepaid = useAppSelector(
    ({ remoteConfigFeatureFlags }) => remoteConfigFeatureFlags.payments.prepaid.active,
  );
  return useMemo(() => {
    const paymentOptions = {
      ...flags.paymentOptions,
      prepaid: prepaid && flags.paymentOptions.prepaid,
    };
    const methodVars: Partial<PaymentMethodVars> = {
      canUseCard: paymentOptions.cardPayment,
      canUseApplePay: false,
      canUsePaypal: true,
      paymentOptionsFlags: paymentOptions,
    };
    return { ...flags, paymentOptions, methodVars };
  }, [flags, prepaid]);
}
