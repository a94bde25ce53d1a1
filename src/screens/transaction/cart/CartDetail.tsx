import { BottomSheetScrollView, type BottomSheetScrollViewMethods } from '@gorhom/bottom-sheet';
import { useEffect, useEffectEvent, useMemo, useRef } from 'react';
import { StyleSheet } from 'react-native';

import { WEB_VALIDATION_ID } from '@/components/DiscountRow';
import { MARGIN_HORIZONTAL_DEFAULT } from '@/core/constants';
import { checkIsRarivIrizozuro } from '@/core/events/business';
import { createNumberFormat } from '@/core/facade';
import { Firebase } from '@/core/telemetry/firebase';
import { SHEET_STATES, type SheetStateProps, VALIDATION_TYPE } from '@/core/scanner';
import {
  useApplePay,
  useCreditCard,
  useCurrentMethod,
  useOnManageCartPaymentMethod,
} from '@/screens/payments/public';

import { canPayCart, type CartFlags, hasPaypalAmount } from './cartRules';
import { PaymentSummary } from './PaymentSummary';
import { PaymentSummaryFooter } from './PaymentSummaryFooter';
import { type useCartLoad } from './useCartLoad';
import { type CartPaymentSheet, useCartPayment } from './useCartPayment';
import { useCartQuotes } from './useCartQuotes';
import { useMinuteClock } from '../exit/useMinuteClock';

export type CartDetailSheet = CartPaymentSheet &
  Pick<
    SheetStateProps,
    | 'componentId'
    | 'cleverTapName'
    | 'paymentData'
    | 'checkedSpecialDiscount'
    | 'setCheckedSpecialDiscount'
    | 'sheetAnimValue'
    | 'goToIndex'
  >;

interface CartDetailProps extends CartDetailSheet {
  index: number;
  flags: CartFlags;
  cart: ReturnType<typeof useCartLoad>;
}

/** A loaded cart: its summary, the choices that change its price, and the footer that pays it. */
export function CART_DETAIL({ index, flags, cart: { fetchTransaction, goHome }, ...props }: CartDetailProps) {
  const { componentId, cleverTapName, transaction, setNewState } = props;
  const { cart, discount, prime, specialDiscount } = transaction;
  const paymentMethod = useCurrentMethod(transaction.paymentMethod);
  const { processorCharge = 0, walletCharge = 0 } = cart;
  const userIsRarivIrizozuro = checkIsRarivIrizozuro();
  const walletData = props.paymentData?.user?.wallet ?? undefined;
  const currentDate = useMinuteClock();
  const scroll = useRef<BottomSheetScrollViewMethods>(null);

  const quotes = useCartQuotes({ componentId, transaction, setNewState, fetchTransaction, goHome });
  const { onSelectNewMethod, updatingCommission, loadingToggleWallet } = quotes;
  const applePay = useApplePay({ start: true, transaction: cart });
  const payment = useCartPayment({
    ...props,
    flags,
    applePay,
    userIsRarivIrizozuro,
    walletAmount: walletData?.amount,
    waitForQuote: quotes.waitForQuote,
  });
  const loading = transaction.paymentInProgress || payment.startingPayment;

  const { cardPayment, applePay: phonePay, payPal, mercadoPago } = flags.paymentOptions;
  const methodVars = useMemo(
    () => ({ paymentOptionsFlags: { cardPayment, applePay: phonePay, payPal, mercadoPago } }),
    [cardPayment, phonePay, payPal, mercadoPago],
  );
  useOnManageCartPaymentMethod({
    currentPaymentMethod: paymentMethod,
    updatePaymentMethod: onSelectNewMethod,
    methodVars,
  });
  const { showDisabledDialog } = useCreditCard({
    componentId,
    paymentMethod,
    onSelectNewPayment: onSelectNewMethod,
  });

  const refresh = useEffectEvent(() => void quotes.refresh());
  useEffect(() => {
    if (index === 1) refresh();
    else {
      const back = setTimeout(() => scroll.current?.scrollTo({ y: 0 }), 500);
      return () => clearTimeout(back);
    }
  }, [index]);

  function deleteTransaction() {
    Firebase.recordBreadcrumb('cancel parking transaction', { cartId: transaction.id });
    goHome();
  }

  const validationType =
    cart.items?.[0]?.metadata?.validationType || cart.data?.parking?.validationType || VALIDATION_TYPE.SCAN;
  const pushValidationAction = () =>
    setNewState({
      state:
        validationType === VALIDATION_TYPE.SCAN
          ? SHEET_STATES.SCAN_DISCOUNT_INFO
          : SHEET_STATES.WEB_VALIDATION,
    });

  const hasValidationWeb = discount?.metadata?.id === WEB_VALIDATION_ID;
  const hasDiscount = !!discount && !hasValidationWeb;
  const shared = {
    componentId,
    loading,
    paymentMethod,
    onSelectNewMethod,
    userIsRarivIrizozuro,
    loadingToggleWallet,
    specialDiscount,
    checkedSpecialDiscount: props.checkedSpecialDiscount,
    discount,
    sheetIndex: index,
    transaction: cart,
  };

  return (
    <>
      <BottomSheetScrollView
        ref={scroll}
        showsVerticalScrollIndicator={false}
        contentContainerStyle={[styles.content, index === 1 && styles.open]}
      >
        <PaymentSummary
          {...shared}
          establishmentName={props.establishment.name}
          currentDate={currentDate}
          walletData={walletData}
          useWallet={walletCharge > 0 && transaction.useWallet}
          toggleWallet={quotes.toggleWallet}
          updatingCommission={updatingCommission}
          featureFlagsPayments={flags.paymentOptions}
          featureFlagsDiscount={flags.discounts}
          setCheckedSpecialDiscount={props.setCheckedSpecialDiscount}
          selectDiscountCB={quotes.selectDiscountCB}
          pushValidationAction={pushValidationAction}
          sheetAnimValue={props.sheetAnimValue}
          goFullScreen={() => props.goToIndex(1)}
          showDeleteTransaction={!transaction.isSingleCheckDigital}
          deleteDisabled={loading}
          deleteTransaction={deleteTransaction}
          cleverTap={{ name: cleverTapName ?? '' }}
        />
      </BottomSheetScrollView>
      <PaymentSummaryFooter
        {...shared}
        transactionType={transaction.transactionType}
        currFormatter={createNumberFormat({ currency: cart.currency || 'MXN' }).currFormatter}
        canPay={canPayCart(paymentMethod, cart, flags, applePay)}
        canPayWithApplePay={applePay.canPay}
        isApplePaySupported={applePay.isSupported}
        canPayStatus={applePay.canPayStatus}
        paypalValidAmount={hasPaypalAmount(cart, flags)}
        payVerificationButton={() => payment.payVerification(props.checkedSpecialDiscount)}
        showDisabledDialog={showDisabledDialog}
        featureFlags={flags}
        hasCardCharge={processorCharge > 0}
        hasWalletCharge={walletCharge > 0}
        hasDiscount={hasDiscount}
        hasValidationWeb={hasValidationWeb}
        primeDiscount={prime}
        fareUpdated={payment.fareUpdated}
        loadingTotal={updatingCommission}
        cleverTapName={cleverTapName}
      />
    </>
  );
}

const styles = StyleSheet.create({
  content: { paddingHorizontal: MARGIN_HORIZONTAL_DEFAULT, paddingBottom: 64 },
  open: { paddingTop: 12 },
});
