import { useState } from 'react';
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';

import { Loading, Text, Touchable, UnavailableTag } from '@/components';
import { RowArrow } from '@/components/RowArrow';
import { MARGIN_HORIZONTAL_DEFAULT } from '@/core/constants';
import { ClerverTap, getErrorAdditionalData, handleBackendError } from '@/core/facade';
import { showSnackBar } from '@/core/feedback';
import { getGraphQLClient, useAppSelector } from '@/core/store';
import { t } from '@/i18n';
import { DialogTypes, showFeatureDisabled } from '@/navigation/dialogs';
import { Colors } from '@/theme';

import { BILLING_ERRORS, useHasBillingData } from './billing/documents';
import { SEND_INVOICE_MUTATION } from './documents';
import { LabelStatus } from './LabelStatus';
import { PaseModalComponent } from './PaseModalComponent';
import { type DetailCart, HISTORY_CART_TYPES } from './rules';
import {
  invoiceButtons,
  type InvoiceFailure,
  openBillingForm,
  showSuccessBillingCart,
  useGenerateInvoice,
} from './useGenerateInvoice';

const TEXTS = 'screens.historyDetail.billing';

type InvoicedCart = Pick<DetailCart, 'id' | 'type' | 'status' | 'invoiceStatus' | 'commission'>;

/** Makes the invoice of a cart, or mails it once more. */
function useCartInvoice({ componentId, cart }: { componentId: string; cart: InvoicedCart }) {
  const { hasBillingData, data: billing, isUnknown } = useHasBillingData();
  const { invoice } = useGenerateInvoice();
  const [isInvoiced, setIsInvoiced] = useState(cart.invoiceStatus === 'INVOICED');
  const [isBusy, setIsBusy] = useState(false);
  const [isVisibleModal, setIsVisibleModal] = useState(false);

  function explain(failure: InvoiceFailure, email?: string | null) {
    const { code } = failure;
    if (code === BILLING_ERRORS.CART_ALREADY_INVOICED) setIsInvoiced(true);
    if (code === BILLING_ERRORS.FACTURAMA_UNREACHABLE_ERROR) ClerverTap.logEventInvoicingError();
    const isDataWrong = code === BILLING_ERRORS.FACTURAMA_CFDI_ERROR;
    const mayPass = code === BILLING_ERRORS.FACTURAMA_UNREACHABLE_ERROR || code === BILLING_ERRORS.UNKNOWN;
    const checkData = () => openBillingForm(componentId, { initValidation: getErrorAdditionalData(failure) });
    const Options =
      isDataWrong || mayPass
        ? {
            type: DialogTypes.ACTIONS_LIST,
            buttons: invoiceButtons(checkData, mayPass ? () => generate(email) : undefined),
          }
        : { type: DialogTypes.ERROR };
    handleBackendError({ error: Object.assign(failure, { Options }) });
  }

  const run = async (request: () => Promise<unknown>, done: () => void, failed: (error: unknown) => void) => {
    setIsBusy(true);
    const end = await request().then(
      () => done,
      (error: unknown) => () => failed(error),
    );
    setIsVisibleModal(false);
    setIsBusy(false);
    end();
  };
  const generate = (email?: string | null) =>
    run(
      () => invoice([cart.id]),
      () => {
        setIsInvoiced(true);
        showSuccessBillingCart({ email });
      },
      (error) => explain(error as InvoiceFailure, email),
    );
  const sendAgain = () =>
    run(
      () => getGraphQLClient().mutate({ mutation: SEND_INVOICE_MUTATION, variables: { cartId: cart.id } }),
      () => showSnackBar({ title: t(`${TEXTS}.successSnackBar.send`, { email: billing.email ?? '' }) }),
      (error) => handleBackendError({ error }),
    );

  const act = () => {
    if (isInvoiced) return void sendAgain();
    if (hasBillingData) return void generate(billing.email);
    setIsVisibleModal(false);
    openBillingForm(componentId, { onSuccessSubmit: ({ email }) => void generate(email) });
  };
  return { act, isInvoiced, isBusy: isBusy || isUnknown, isVisibleModal, setIsVisibleModal };
}

interface BillingRowProps {
  componentId: string;
  cart: InvoicedCart;
  style?: StyleProp<ViewStyle>;
}

export function BillingRow({ componentId, cart, style }: BillingRowProps) {
  const isActive = useAppSelector(({ remoteConfigFeatureFlags }) => remoteConfigFeatureFlags.billing);
  const { act, isInvoiced, isBusy, isVisibleModal, setIsVisibleModal } = useCartInvoice({
    componentId,
    cart,
  });
  const { id: cartId, type, invoiceStatus } = cart;
  // Two parties invoice a toll tag's recharge, so the row only leads to the choice between them.
  const isTagRecharge = type === HISTORY_CART_TYPES.TAG_RECHARGE;
  const canResend = isInvoiced && !isTagRecharge;
  return (
    <>
      <Touchable
        cleverTap={{
          name: 'Bill cart',
          registerOnClevertap: true,
          props: { cartId, type: type || 'na', invoiceStatus },
        }}
        featureFlagDisabled={!isActive}
        featureFlagDisabledPress={() =>
          showFeatureDisabled({ title: 'billing.disabled.title', legend: 'billing.disabled.legend' })
        }
        disabled={isBusy}
        onPress={() => (isTagRecharge ? setIsVisibleModal(true) : act())}
        style={[styles.row, style]}
      >
        <Text predefined="Headline" style={[styles.label, !isActive && styles.off]}>
          {t(canResend ? `${TEXTS}.send` : `${TEXTS}.generate`)}
        </Text>
        {canResend && <LabelStatus status={cart.status} invoiceStatus="INVOICED" />}
        {!isActive ? <UnavailableTag /> : isBusy ? <Loading size={24} /> : <RowArrow />}
      </Touchable>
      {isTagRecharge && (
        <PaseModalComponent
          {...{ cart, isInvoiced }}
          visible={isVisibleModal}
          disabled={isBusy}
          onPress={act}
          onClose={() => setIsVisibleModal(false)}
        />
      )}
    </>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    marginHorizontal: MARGIN_HORIZONTAL_DEFAULT,
    paddingVertical: 16,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderColor: Colors.Divider,
  },
  label: { flex: 1 },
  off: { opacity: 0.6 },
});
