import { useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import Animated, { FadeIn } from 'react-native-reanimated';

import { Button, Loading, Text } from '@/components';
import { MARGIN_HORIZONTAL_DEFAULT } from '@/core/constants';
import { createNumberFormat, handleBackendError, launchUrl } from '@/core/facade';
import { showSnackBar } from '@/core/feedback';
import { type WrappedScreenProps } from '@/core/screens';
import { getGraphQLClient } from '@/core/store';
import { t } from '@/i18n';
import { DIALOG_BORDER_VALUE, DialogTypes, showDialog } from '@/navigation/dialogs';
import { config } from '@/platform/config';
import { navigation, useBack } from '@/platform/navigation';
import { Colors, useTheme } from '@/theme';

import { BILLING_ERRORS, type BillingRecord, useHasBillingData } from './billing/documents';
import { SEND_INVOICE_MUTATION } from './documents';
import { PaymentToBill } from './PaymentToBill';
import {
  invoiceButtons,
  type InvoiceFailure,
  openBillingForm,
  showSuccessBillingCart,
  useGenerateInvoice,
} from './useGenerateInvoice';

const TEXTS = 'screens.billGrupoMorvesa';
const BILLING = 'screens.historyDetail.billing';
/** The provider needs a moment before a second try makes sense. */
const RETRY_DELAY = 1500;

interface GrupoMorvesaDialogProps extends WrappedScreenProps {
  /** The screen under this one. */
  fromId: string;
  cart: { id: string; subtotal: number; commission: number; invoiceStatus?: string | null };
  /** The service fee has its invoice. */
  onInvoiceCommision?: () => void;
  /** Goes on to invoice, once a user without billing data has saved some. */
  generateOnDetail?: (saved: BillingRecord) => void;
}

/** This retail group invoices the parking itself; the service fee is invoiced here. */
export function GrupoMorvesaDialog({
  componentId,
  fromId,
  cart,
  onInvoiceCommision,
  generateOnDetail,
}: GrupoMorvesaDialogProps) {
  const { common } = useTheme().theme;
  const { hasBillingData, data: billing, isUnknown } = useHasBillingData();
  const { invoice } = useGenerateInvoice();
  const [loading, setLoading] = useState(false);
  const [isInvoiced, setIsInvoiced] = useState(cart.invoiceStatus === 'INVOICED');
  const { currNoSignFormatter } = createNumberFormat();

  const close = () => navigation.dismissOverlay(componentId);
  useBack(() => {
    void close();
    return true;
  });
  const checkData = async () => {
    await close();
    openBillingForm(fromId);
  };

  const setHasInvoice = () => {
    setIsInvoiced(true);
    onInvoiceCommision?.();
  };
  function optionsFor(code: InvoiceFailure['code'], retry: () => unknown) {
    const type = DialogTypes.ACTIONS_LIST;
    switch (code) {
      case BILLING_ERRORS.FACTURAMA_CFDI_ERROR:
        return { type, buttons: invoiceButtons(checkData) };
      case BILLING_ERRORS.CART_NOT_BILLABLE:
        return { type: DialogTypes.ERROR, showErrorImg: false };
      case BILLING_ERRORS.FACTURAMA_UNREACHABLE_ERROR:
        return { type, buttons: invoiceButtons(checkData, retry) };
      case BILLING_ERRORS.CART_ALREADY_INVOICED:
        return { type, buttons: [] };
      default:
        return { type, showErrorImg: true, buttons: invoiceButtons(checkData, retry) };
    }
  }

  async function billCommision(email?: string | null, isRetry = false) {
    setLoading(true);
    try {
      if (isRetry) await new Promise((resolve) => setTimeout(resolve, RETRY_DELAY));
      await invoice([cart.id]);
      setHasInvoice();
      showSuccessBillingCart({ email });
    } catch (error) {
      const failure = error as InvoiceFailure;
      if (failure.code === BILLING_ERRORS.CART_ALREADY_INVOICED) setHasInvoice();
      const Options = optionsFor(failure.code, () => billCommision(email, true));
      handleBackendError({ error: Object.assign(failure, { Options }) });
    }
    setLoading(false);
  }

  async function sendCB() {
    setLoading(true);
    try {
      await getGraphQLClient().mutate({ mutation: SEND_INVOICE_MUTATION, variables: { cartId: cart.id } });
      showSnackBar({ title: t(`${BILLING}.successSnackBar.send`, { email: billing.email ?? '' }) });
    } catch {
      showDialog({
        type: DialogTypes.ERROR,
        showErrorImg: true,
        title: t(`${BILLING}.errors.send.title`),
        legend: t(`${BILLING}.errors.send.legend`),
      });
    }
    setLoading(false);
  }

  async function billFee() {
    if (hasBillingData) return billCommision(billing.email);
    await close();
    openBillingForm(fromId, { onSuccessSubmit: generateOnDetail });
  }

  const title = t(`${TEXTS}.title`);
  return (
    <View style={styles.screen}>
      <Animated.View entering={FadeIn.duration(200)} style={[StyleSheet.absoluteFill, styles.shade]} />
      <Pressable
        role="button"
        aria-label={t('common.close')}
        style={StyleSheet.absoluteFill}
        onPress={() => close()}
      />
      <View role="dialog" aria-modal aria-label={title} style={[styles.card, common.screen]}>
        <Text role="heading" predefined="Title3" style={styles.centred}>
          {title}
        </Text>
        <Text predefined="Subhead" style={[styles.centred, styles.legend]}>
          {t(`${TEXTS}.legend`)}
        </Text>
        <PaymentToBill
          title={t(`${TEXTS}.rows.parking.label`)}
          legend={t(`${TEXTS}.rows.parking.legend`)}
          right={`$${currNoSignFormatter.format(cart.subtotal)}`}
          onPress={() => launchUrl(config.GRUPO_MORVESA_URL)}
        />
        {isInvoiced ? (
          <PaymentToBill
            title={t(`${TEXTS}.rows.zuvelResend.label`)}
            right={<BilledTag />}
            onPress={sendCB}
          />
        ) : (
          <PaymentToBill
            title={t(`${TEXTS}.rows.zuvel.label`)}
            legend={t(`${TEXTS}.rows.zuvel.legend`)}
            right={`$${currNoSignFormatter.format(cart.commission)}`}
            disabled={isUnknown}
            onPress={billFee}
          />
        )}
        <Button type="secondary" style={styles.back} onPress={close}>
          {t(`${TEXTS}.goBackButton`)}
        </Button>
        {loading && (
          <View style={styles.veil}>
            <Loading />
          </View>
        )}
      </View>
    </View>
  );
}

const BilledTag = () => (
  <View style={styles.tag}>
    <Text predefined="Caption2Bold" style={styles.tagText}>
      {t(`${TEXTS}.rows.zuvelResend.tag`)}
    </Text>
  </View>
);

const styles = StyleSheet.create({
  screen: { flex: 1, justifyContent: 'center' },
  shade: { backgroundColor: 'rgba(0, 0, 0, 0.6)' },
  card: {
    marginHorizontal: MARGIN_HORIZONTAL_DEFAULT,
    padding: 20,
    borderRadius: DIALOG_BORDER_VALUE,
    overflow: 'hidden',
  },
  centred: { textAlign: 'center' },
  legend: { marginTop: 8, marginBottom: 20 },
  back: { marginTop: 12 },
  tag: { paddingHorizontal: 6, paddingVertical: 3, borderRadius: 6, backgroundColor: Colors.DarkCyan },
  tagText: { color: Colors.White },
  veil: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'rgba(255, 255, 255, 0.6)',
  },
});
