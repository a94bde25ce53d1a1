import { quoteWith } from '@/core/cart/operations';
import { SCAN_TYPES } from '@/core/constants';
import {
  CAMPAIGN_ERR_TYPES,
  DOUBLE_CHECK_ERR_TYPES,
  ERR_TYPES,
  SINGLE_CHECK_DIGITAL_ERR_TYPES,
  TRANSACTION_ERR_TYPES,
} from '@/core/constants/transaction';
import { SCAN_QUERY } from '@/core/documents/cart';
import { getServerErrors, isNetworkError } from '@/core/facade/errors';
import { showSnackBar } from '@/core/feedback';
import {
  CONFIRM_PARKING_ACTIONS,
  CustomError,
  type Establishment,
  LOAD_ERRORS,
  type ScanData,
  type SheetStateProps,
} from '@/core/scanner';
import { getGraphQLClient, getStateStore } from '@/core/store';
import { setScanningTicket } from '@/core/store/app/actions';
import { getRemoteFlags } from '@/core/store/featureFlags/remote';
import { type Cart } from '@/core/store/transaction/cart';
import { Firebase } from '@/core/telemetry/firebase';
import { t } from '@/i18n';
import { awaitPromise } from '@/platform/awaitPromise';

import { determineSheetState } from '../sheet/chooseState';
import { type CheckoutEnd } from './checkout';
import { type ScanInput, type ScannerFunctions } from './flow';
import { showScanAnswer } from './scanAnswer';
import { checkErrorHelper, setParkingConnectionStatusOrError } from './scanErrors';
import { logScanFailure, logSearchScan, logSomethingScanned } from './scanEvents';
import { parkingOfTicket, readMarkers, type ScanMarkers } from './scanMarkers';
import { getTransaction, isOffline, isOwing, NOW, paymentTypeOf, type SearchTools } from './searchTools';

const RECOVERY_PAUSE = 1000;
/** After so long the sheet has taken its new state. */
const MOVE = 100;
/** A QR code can hold pages of text. No gate prints so much, so it is neither sent nor kept. */
const LONGEST_CODE = 500;
const { LIVE_TRANSACTION, NOT_FOUND_SCD } = SINGLE_CHECK_DIGITAL_ERR_TYPES;

export interface ScanTools extends SearchTools {
  userBloqued: boolean;
  showUserBloqued(fromId: string): void;
  setConfirmParkingState(action: typeof CONFIRM_PARKING_ACTIONS.DO_SCAN): void;
  payTicketDoubleCheck(scan: ScanData[]): Promise<CheckoutEnd>;
  checkTransactionActive: SheetStateProps['checkTransactionActive'];
}

interface Scanned extends ScanInput {
  markers: ScanMarkers;
  cartId: string;
}

const namesParking = ({ isDoubleCheck, singleCheckDigital }: ScanMarkers) =>
  isDoubleCheck || singleCheckDigital;

const digitalTicketsAreOff = () =>
  new CustomError('Ticket not found', 'Ticket not found SCD', {
    graphQLErrors: [
      {
        errCode: NOT_FOUND_SCD,
        statusCode: 404,
        title: t('screens.scanner.error.TICKET_NOT_FOUND_SCD.title'),
        message: t('screens.scanner.error.TICKET_NOT_FOUND_SCD.message'),
      },
    ],
  });

const noTicket = () => ({
  graphQLErrors: [
    {
      errCode: TRANSACTION_ERR_TYPES.TYPE_UNKNOWN,
      title: t('screens.scanner.error.TYPE_UNKNOWN.title'),
      message: t('screens.scanner.error.TYPE_UNKNOWN.message'),
    },
  ],
});

/** Sends the codes and shows what they are. */
async function search(
  scanned: Scanned,
  operationType: string | undefined,
  tools: ScanTools,
  isCurrent: () => boolean,
): Promise<void> {
  const { scan, establishment, markers, cartId } = scanned;
  const { dispatch, paymentMethod, paymentFlags } = tools;
  logSearchScan({ scan, establishment, markers, cartId }, paymentMethod.type, operationType);
  const { canScanSCD } = getStateStore().getState().remoteConfigFeatureFlags.scanner;
  if (markers.singleCheckDigital && !canScanSCD) throw digitalTicketsAreOff();
  if (markers.isCheckIn || markers.singleCheckDigital) {
    const type = markers.singleCheckDigital ? 'SINGLE_CHECK_DIGITAL' : 'DOUBLE_CHECK';
    dispatch(setScanningTicket({ scanning: true, type }));
  }
  const { answer } = await quoteWith(paymentMethod, (paying) =>
    getGraphQLClient().mutate({
      mutation: SCAN_QUERY,
      variables: {
        input: {
          data: scan,
          parkingId: establishment.id,
          useWallet: paymentFlags.prepaid,
          ...(cartId && { orderId: cartId }),
          paymentType: paymentTypeOf(paying),
          ...(operationType && { operationType }),
        },
      },
      context: NOW,
    }),
  );
  if (!isCurrent()) return;
  const { operationType: kind, data: found } = answer.data?.scan ?? {};
  if (!kind) throw new Error('NO DATA');
  // The server's open cart may have been found first: it is the same one, and already shown.
  const openId = getTransaction().id;
  if (openId && openId !== cartId && (found as Cart | null)?.id === openId) return;
  await showScanAnswer({ operationType: kind, data: found }, establishment, tools, isCurrent);
}

/** The ticket may be open although its answer was lost: the server knows. */
async function recoverTicket(error: unknown, isCheckIn: boolean, tools: ScanTools, isCurrent: () => boolean) {
  await awaitPromise(RECOVERY_PAUSE);
  if (!isCurrent()) return;
  const { sheetState, setNewState, setErrLoading } = tools.latest.current;
  const state = isCheckIn ? 'DIGITAL_TICKET' : 'PARKING_TRANSACTION_DIGITAL';
  if (sheetState.state !== state) setNewState({ state });
  if (isNetworkError(error)) setErrLoading(LOAD_ERRORS.TIME_OUT);
  await tools.checkTransactionActive();
  // There is no ticket, so the sheet has gone home. Without these words nobody would know that the scan failed.
  await awaitPromise(MOVE);
  if (isNetworkError(error) && isCurrent() && tools.latest.current.sheetState.state === 'HOME')
    showSnackBar({ type: 'error', title: t('errors.generic.title'), legend: t('errors.408.message') });
}

const { DISCOUNT_NOT_FOUND, CAMPAIGN_NOT_FOUND, ...refusals } = CAMPAIGN_ERR_TYPES;
/** The code is a discount's, and can't be used. */
const REFUSED_DISCOUNT: string[] = Object.values(refusals);

/** While a cart is open, a code is most likely a discount for it. If it isn't, it may be the next ticket. */
async function searchOverCart(scanned: Scanned, tools: ScanTools, isCurrent: () => boolean) {
  try {
    await search(scanned, SCAN_TYPES.DISCOUNT, tools, isCurrent);
  } catch (error) {
    const code = getServerErrors(error)[0]?.errCode;
    if (!code || REFUSED_DISCOUNT.includes(code)) throw error;
    if (isCurrent()) await search(scanned, undefined, tools, isCurrent);
  }
}

/** The exit was scanned with no digital ticket open here. It may be on another phone, or a paper one took its place. */
async function findTicketForExit({ checkTransactionActive, latest }: ScanTools) {
  const found = await checkTransactionActive();
  latest.current.setErrLoading(null);
  return !!found && getTransaction().doubleCheck;
}

async function onFailure(error: unknown, scanned: Scanned, tools: ScanTools, isCurrent: () => boolean) {
  const { scan, establishment, markers, cartId } = scanned;
  const { isCheckIn, isCheckOut, singleCheckDigital } = markers;
  const { dispatch, latest, genericErrors } = tools;
  const err: unknown = error instanceof CustomError ? error.data : error;
  const classified = checkErrorHelper(
    getServerErrors(err),
    markers.isCampaign ? ERR_TYPES.CAMPAIGN : ERR_TYPES.UNKNOWN,
    markers.isDoubleCheck || getTransaction().doubleCheck,
  );
  const { errCode } = classified;
  const isGeneric = errCode === TRANSACTION_ERR_TYPES.SERVER;
  const countGenericErr = genericErrors.current + (isGeneric ? 1 : 0);
  genericErrors.current = isGeneric ? countGenericErr : 0;
  logScanFailure(error, classified, scanned);

  const { scanning } = getStateStore().getState().app.scanningTicket;
  const answerLost = isNetworkError(error) && !isCheckOut && (isCheckIn || singleCheckDigital || scanning);
  if (answerLost || (!cartId && errCode === LIVE_TRANSACTION))
    return recoverTicket(error, isCheckIn, tools, isCurrent);

  dispatch(setScanningTicket({ scanning: false, type: '' }));
  const ticketParking =
    errCode === DOUBLE_CHECK_ERR_TYPES.CHECK_OUT_WITHOUT_CHECK_IN
      ? parkingOfTicket(scan, getTransaction())
      : undefined;
  const extra = { countGenericErr, isCheckIn, singleCheckDigital, ticketParking };
  setParkingConnectionStatusOrError({ ...classified, err, extra, scan }, establishment, latest.current);
}

/** Makes of the read codes what they are: a ticket, a discount, or the payment at the exit. */
export function createScan(tools: ScanTools): ScannerFunctions['onScan'] {
  const { dispatch, latest } = tools;

  async function chooseParking(scan: ScanData[]) {
    let chosen: Establishment | undefined;
    await latest.current.showPicker({
      onSelect: (parking) => void (chosen = { ...parking, confirmed: true }),
    });
    if (!chosen) return latest.current.clearScanData();
    latest.current.setNewEstablishment({ newEstablishment: chosen });
    await onScan({ scan, establishment: chosen });
  }

  async function checkOut(scan: ScanData[], isOverTicket: boolean) {
    if (!getTransaction().doubleCheck && (await findTicketForExit(tools))) {
      latest.current.setLoadingDC(true);
      isOverTicket = true;
    }
    const end = await tools.payTicketDoubleCheck(scan);
    const { clearScanData, setSheetState } = latest.current;
    clearScanData();
    if (end !== 'paid' && !isOverTicket) setSheetState({ state: determineSheetState(getTransaction()) });
  }

  async function onScan({ scan: read, establishment }: ScanInput): Promise<void> {
    const sheet = latest.current;
    if (tools.userBloqued) return tools.showUserBloqued(sheet.componentId);
    if (isOwing(sheet)) return;
    const { id: cartId } = getTransaction();

    const scan = read.filter(({ data }) => data.length <= LONGEST_CODE);
    if (!scan.length) {
      const err = noTicket();
      return setParkingConnectionStatusOrError(
        { ...checkErrorHelper(err.graphQLErrors), err },
        establishment,
        sheet,
      );
    }

    void dispatch(getRemoteFlags());
    sheet.clearError();
    sheet.setScanData(scan);
    const markers = readMarkers(scan);
    const scanned: Scanned = { scan, establishment, markers, cartId };
    logSomethingScanned(scanned);

    if (!namesParking(markers)) {
      if (!establishment.id) return chooseParking(scan);
      if (establishment.hasParkingsNear && !establishment.confirmed) {
        Firebase.recordBreadcrumb('show parking confirmation', { parkingId: establishment.id });
        tools.setConfirmParkingState(CONFIRM_PARKING_ACTIONS.DO_SCAN);
        return sheet.setNewState({ state: 'CONFIRM_PARKING' });
      }
    }
    if (isOffline(dispatch)) return;

    const { state } = sheet.sheetState;
    const isOverTicket = markers.isDoubleCheck && state === 'DIGITAL_TICKET';
    if (isOverTicket) sheet.setLoadingDC(true);
    else sheet.setNewState({ state: 'LOADING' });
    const isCurrent = tools.begin();
    try {
      if (markers.isCheckOut) await checkOut(scan, isOverTicket);
      else if (state === 'PARKING_TRANSACTION' && !namesParking(markers))
        await searchOverCart(scanned, tools, isCurrent);
      else
        await search(
          scanned,
          state === 'SCAN_DISCOUNT_INFO' ? SCAN_TYPES.DISCOUNT : undefined,
          tools,
          isCurrent,
        );
    } catch (error) {
      if (isCurrent()) await onFailure(error, scanned, tools, isCurrent);
    } finally {
      latest.current.setLoadingDC(false);
    }
  }
  return onScan;
}
