import { SCAN_TYPES } from '@/core/constants';
import { TRANSACTION_ERR_TYPES } from '@/core/constants/transaction';
import { type Discount } from '@/core/documents/discount';
import { type Establishment } from '@/core/scanner';
import { type Cart } from '@/core/store/transaction/cart';
import { Firebase } from '@/core/telemetry/firebase';
import { navigation } from '@/platform/navigation';

import { logScannedDiscount, logScannedTicket } from './scanEvents';
import { type SearchTools } from './searchTools';

const { SINGLE_CHECK, SINGLE_CHECK_DIGITAL, DOUBLE_CHECK_IN, DISCOUNT, UNKOWN } = SCAN_TYPES;

interface ScanAnswer {
  operationType: string;
  data: unknown;
}

const isTicket = (operationType: string) =>
  [SINGLE_CHECK, SINGLE_CHECK_DIGITAL, DOUBLE_CHECK_IN].some((type) => type === operationType);

/** The server knows the code, but the app has no use for it here. */
function refuseUnknown(response: unknown, operationType = UNKOWN as string): never {
  Firebase.recordBreadcrumb('unknown scan', { response, operationType });
  const { SERVER } = TRANSACTION_ERR_TYPES;
  throw Object.assign(new Error(SERVER), { code: SERVER });
}

/** Shows what a scan has brought: a ticket's cart or a discount. */
export async function showScanAnswer(
  { operationType, data }: ScanAnswer,
  establishment: Establishment,
  { latest, paymentMethod, genericErrors, onScanTicket }: SearchTools,
  isCurrent: () => boolean,
): Promise<void> {
  const { setScanResult, setNewState, setNewEstablishment, componentId } = latest.current;
  if (operationType === DISCOUNT) {
    const discount = data as Discount;
    genericErrors.current = 0;
    logScannedDiscount(discount.id, establishment.id);
    setScanResult(discount);
    return setNewState({ state: 'SCAN_DISCOUNT_RESULT' });
  }
  if (!isTicket(operationType)) refuseUnknown(data, operationType);
  genericErrors.current = 0;

  const cart = data as Cart;
  const { ticket, parkingType, parkingId, parkingName, parkingImageDc } = cart.items?.[0]?.metadata ?? {};
  const doubleCheck = operationType === DOUBLE_CHECK_IN;
  const isSingleCheckDigital = operationType === SINGLE_CHECK_DIGITAL;
  // Codes at a gate name their own parking, wherever the user was thought to be.
  const namesParking = doubleCheck || isSingleCheckDigital;
  if (namesParking)
    setNewEstablishment({
      newEstablishment: { id: parkingId, name: parkingName },
      forceRefreshParking: true,
    });
  logScannedTicket({
    cart,
    parkingId: doubleCheck ? parkingId : establishment.id,
    parkingName: doubleCheck ? parkingName : establishment.name,
    paymentMethod: paymentMethod.type,
    doubleCheck,
    singleCheckDigital: isSingleCheckDigital,
  });
  if (doubleCheck) navigation.updateProps(componentId, { canShowTicketWithoutPaymentMethod: false });
  await onScanTicket(
    {
      ticket,
      cart: cart,
      establishment: namesParking ? { id: parkingId, name: parkingName, parkingImageDc } : establishment,
      doubleCheck,
      isSingleCheckDigital,
      transactionType: parkingType,
    },
    isCurrent,
  );
}
