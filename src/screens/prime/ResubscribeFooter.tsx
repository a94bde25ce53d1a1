import { useApolloClient } from '@apollo/client/react';
import { useState } from 'react';

import { getErrorStatusCode } from '@/core/facade';
import { showSnackBar } from '@/core/feedback';
import { PRIME_ERRORS, type PrimeSubscriptionSummary, type Subscription } from '@/core/prime';
import { DEFAULT_PAYMENT_METHODS } from '@/core/store/payments/actions';
import { type PaymentMethod } from '@/core/store/transaction/cart';
import { t } from '@/i18n';
import {
  CARD_STATUS,
  getMethodHook as useMethodChoice,
  useCreditCard,
  useOnManageCartPaymentMethod,
  useOnNewPaymentMethod,
} from '@/screens/payments/public';

import { checkSubHoc as useCheckSub, PAYMENT_FAILED } from './checkSub';
import { HIRE_PRIME } from './documents';
import { logPrimeError, showFailure } from './failures';
import { usePaymentFailedDialog } from './paymentFailed';
import { FooterPanel, PrimePaymentFooter } from './PrimePaymentFooter';
import { paymentMethodVars } from './rules';
import { hasPlan } from './subscription';

const { CARD } = DEFAULT_PAYMENT_METHODS;

interface ResubscribeFooterProps {
  componentId: string;
  plan?: Subscription['Plan'];
  canSubscribe: boolean;
  /** The card that paid so far. */
  initialPaymentMethod?: Subscription['CreditCard'];
  /** Hidden it goes on with what it does. */
  show: boolean;
  onRenewed: (summary: PrimeSubscriptionSummary) => void;
  cleverTapName: string | null;
}

/** Subscribes again to a plan that was cancelled or couldn't be charged. */
export function ResubscribeFooter({
  componentId,
  plan,
  canSubscribe,
  initialPaymentMethod,
  show,
  onRenewed,
  cleverTapName,
}: ResubscribeFooterProps) {
  const client = useApolloClient();
  const [isHiring, setIsHiring] = useState(false);
  const [check, setCheck] = useState(false);
  const getMethod = useMethodChoice(paymentMethodVars);
  const { showPaymentFailedDialog } = usePaymentFailedDialog();

  /** Without a kind it is only the old card's record, which any card that the user adds replaces. */
  const [paymentMethod, setPaymentMethod] = useState<PaymentMethod>({ type: '' });
  const [initial, setInitial] = useState<typeof initialPaymentMethod>();
  if (initialPaymentMethod !== initial) {
    setInitial(initialPaymentMethod);
    const isGone = initialPaymentMethod?.status === CARD_STATUS.ARCHIVED;
    const extraData = (initialPaymentMethod ?? undefined) as PaymentMethod['extraData'];
    setPaymentMethod(isGone ? getMethod() : { type: '', extraData });
  }
  const card = paymentMethod.extraData;
  const paying: PaymentMethod = card ? { type: CARD, id: card.id, extraData: card } : paymentMethod;

  useOnNewPaymentMethod({
    onNewMethod: (method) => {
      if (!paymentMethod.type && method.type === CARD) setPaymentMethod(method);
    },
  });
  useOnManageCartPaymentMethod({
    // The old card is good until it is deleted; only where there is none another one is looked for.
    currentPaymentMethod: paying,
    updatePaymentMethod: setPaymentMethod,
    methodVars: paymentMethodVars,
  });
  const { showDisabledDialog } = useCreditCard({
    componentId,
    paymentMethod: paying,
    onSelectNewPayment: setPaymentMethod,
  });

  useCheckSub({
    check,
    planId: plan?.id,
    fromChangePlan: false,
    firstTime: false,
    onSuccess: (summary) => {
      setCheck(false);
      onRenewed(summary);
    },
    onError: ({ error }) => {
      setCheck(false);
      if (error.message === PAYMENT_FAILED) {
        logPrimeError('Payment declined subscription');
        showPaymentFailedDialog({ componentId, setPaymentMethod, paymentMethod: paying, onHireScreen: true });
      } else {
        const legend = t('errors.generic.title');
        showSnackBar({ type: 'error', legend, errorMessage: error.message || t('errors.generic.message') });
      }
    },
  });

  const hireCB = async () => {
    if (card?.status === CARD_STATUS.BLOCKED)
      return showDisabledDialog({ showPrepaid: false, showOtherPaymentMethods: false });
    const planId = plan?.id;
    if (!planId || !card?.id) return;
    setIsHiring(true);
    try {
      if (!(await hasPlan(client, planId)))
        await client.mutate({ mutation: HIRE_PRIME, variables: { planId, cardId: card.id } });
      setCheck(true);
    } catch (error) {
      const isLimit = getErrorStatusCode(error) === PRIME_ERRORS.PRIME_RENEWAL_LIMIT;
      logPrimeError(isLimit ? 'Limit' : 'Payment declined');
      showFailure(error);
    }
    setIsHiring(false);
  };

  if (!show) return null;
  return (
    <FooterPanel>
      <PrimePaymentFooter
        componentId={componentId}
        canSubscribe={canSubscribe}
        hireCB={hireCB}
        loading={isHiring || check}
        card={card}
        onChangePaymentMethod={setPaymentMethod}
        plan={plan ?? {}}
        firstTime={false}
        resubscribe
        cleverTapName={cleverTapName}
      />
    </FooterPanel>
  );
}
