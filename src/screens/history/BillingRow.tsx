import { useQuery } from '@apollo/client/react';
import { useState } from 'react';
import { StyleSheet } from 'react-native';

import { Loading, Text, Touchable, UnavailableTag } from '@/components';
import { Icon } from '@/components/Icon';
import { MARGIN_HORIZONTAL_DEFAULT } from '@/core/constants';
import { getErrorAdditionalData, getErrorStatusCode, handleBackendError } from '@/core/facade';
import { showSnackBar } from '@/core/feedback';
import { SCREEN_TYPE, SCREENS_CONSTANTS } from '@/core/screens';
import { getGraphQLClient, useAppSelector } from '@/core/store';
import { t } from '@/i18n';
import { DialogTypes, showFeatureDisabled } from '@/navigation/dialogs';
import { pushScreen } from '@/navigation/pushScreen';
import { Colors } from '@/theme';

import { INVOICE_CART_MUTATION, INVOICE_QUERY, SEND_INVOICE_MUTATION } from './documents';
import { LabelStatus } from './LabelStatus';
import { type DetailCart } from './rules';

const TEXTS = 'screens.historyDetail.billing';

/** Refusals that neither a second try nor other billing data would change. */
const FINAL = [
  'CART_ALREADY_INVOICED',
  'AMOUNT_BELOW_ZERO',
  'CART_NOT_BILLABLE',
  'CART_INVOICE_PERIOD_EXPIRED',
];

interface BillingRowProps {
  componentId: string;
  cart: Pick<DetailCart, 'id' | 'type' | 'status' | 'invoiceStatus'>;
}

/** Makes the invoice of a cart, or mails it once more. */
export function BillingRow({ componentId, cart }: BillingRowProps) {
  const isActive = useAppSelector(({ remoteConfigFeatureFlags }) => remoteConfigFeatureFlags.billing);
  const { data, loading } = useQuery(INVOICE_QUERY, { fetchPolicy: 'cache-and-network' });
  const billing = data?.user?.invoice;
  // Nobody is asked for billing data that may be there.
  const isUnknown = loading && !data;
  const [isInvoiced, setInvoiced] = useState(cart.invoiceStatus === 'INVOICED');
  const [isBusy, setBusy] = useState(false);

  const openForm = (props: object) =>
    pushScreen(componentId, SCREEN_TYPE.LOGGED, SCREENS_CONSTANTS.LOGGED.BILLING_FORM, {}, props);

  function explain(error: unknown, email: string) {
    const code = `${getErrorStatusCode(error, 'UNKNOWN_ERROR')}`;
    if (code === 'CART_ALREADY_INVOICED') setInvoiced(true);
    if (FINAL.includes(code)) return handleBackendError({ error });
    const initValidation = getErrorAdditionalData(error);
    const first =
      code === 'FACTURAMA_CFDI_ERROR'
        ? { text: t(`${TEXTS}.errors.buttons.goBack`) }
        : { text: t('common.retry'), onPress: () => void generate(email) };
    const buttons = [
      { type: 'secondary', ...first },
      { text: t(`${TEXTS}.errors.buttons.checkData`), onPress: () => openForm({ initValidation }) },
    ];
    const Options = { type: DialogTypes.ACTIONS_LIST, buttons };
    handleBackendError({ error: Object.assign(Object(error), { Options }) });
  }

  async function generate(email: string) {
    setBusy(true);
    try {
      await getGraphQLClient().mutate({
        mutation: INVOICE_CART_MUTATION,
        variables: { cartIds: [cart.id] },
      });
      setInvoiced(true);
      showSnackBar({
        title: t(`${TEXTS}.successSnackBar.generate.title`),
        legend: t(`${TEXTS}.successSnackBar.generate.legend`, { email }),
      });
    } catch (error) {
      explain(error, email);
    }
    setBusy(false);
  }

  async function sendAgain() {
    setBusy(true);
    try {
      await getGraphQLClient().mutate({ mutation: SEND_INVOICE_MUTATION, variables: { cartId: cart.id } });
      showSnackBar({ title: t(`${TEXTS}.successSnackBar.send`, { email: billing?.email ?? '' }) });
    } catch (error) {
      handleBackendError({ error });
    }
    setBusy(false);
  }

  function press() {
    if (!isActive)
      return showFeatureDisabled({ title: 'billing.disabled.title', legend: 'billing.disabled.legend' });
    if (isInvoiced) return void sendAgain();
    if (billing?.rfc) return void generate(billing.email ?? '');
    openForm({ onSuccessSubmit: ({ email }: { email: string }) => void generate(email) });
  }

  const { id: cartId, type, invoiceStatus } = cart;
  return (
    <Touchable
      cleverTap={{
        name: isActive ? 'Bill cart' : '',
        registerOnClevertap: true,
        props: { cartId, type, invoiceStatus },
      }}
      disabled={isBusy || isUnknown}
      onPress={press}
      style={styles.row}
    >
      <Text predefined="Headline" style={[styles.label, !isActive && styles.off]}>
        {t(isInvoiced ? `${TEXTS}.send` : `${TEXTS}.generate`)}
      </Text>
      {isInvoiced && <LabelStatus status={cart.status} invoiceStatus="INVOICED" />}
      {!isActive ? (
        <UnavailableTag />
      ) : isBusy || isUnknown ? (
        <Loading size={24} />
      ) : (
        <Icon name="chevron-right" size={24} />
      )}
    </Touchable>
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
