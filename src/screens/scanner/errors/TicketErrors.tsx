import { type ComponentType } from 'react';

import { SINGLE_CHECK_DIGITAL_ERR_TYPES, TRANSACTION_ERR_TYPES } from '@/core/constants/transaction';
import { type SheetStateProps } from '@/core/scanner';

import { HelpButton } from './ErrorButtons';
import { GENERIC_ERROR, ScannerError } from './PlainErrors';
import { TICKET_NOT_FOUND_ERROR } from './TicketNotFound';

/** An open ticket has to be closed before there can be another. */
export const LIVE_TRANSACTION_ERROR = (props: SheetStateProps) => (
  <ScannerError {...props} widthImg={80} heightImg={120}>
    <HelpButton typeError="LIVE TRANSACTION" />
  </ScannerError>
);

const withPicture = (widthImg: number, heightImg: number) =>
  function PlainTicketError(props: SheetStateProps) {
    return <ScannerError {...props} widthImg={widthImg} heightImg={heightImg} />;
  };

const codes = TRANSACTION_ERR_TYPES;
const verifyTicket = withPicture(110, 110);

const VIEWS: Record<string, ComponentType<SheetStateProps>> = {
  [codes.PAID]: withPicture(180, 180),
  [codes.NOT_FOUND]: TICKET_NOT_FOUND_ERROR,
  [SINGLE_CHECK_DIGITAL_ERR_TYPES.NOT_FOUND_SCD]: TICKET_NOT_FOUND_ERROR,
  [codes.NOT_FROM_PARKING_VODIR]: TICKET_NOT_FOUND_ERROR,
  [codes.NOT_FROM_PARKING_PGJ]: TICKET_NOT_FOUND_ERROR,
  [codes.NOT_FROM_PARKING_DEVEVEV]: TICKET_NOT_FOUND_ERROR,
  [codes.NOT_FROM_RUZIDUV]: TICKET_NOT_FOUND_ERROR,
  [codes.TYPE_UNKNOWN]: withPicture(80, 120),
  [codes.VERIFY_TICKET_IN_CASHIER]: verifyTicket,
  [codes.VERIFY_TICKET_WITHOUT_CASHIER]: verifyTicket,
  [codes.FARE_PRICE_ERROR]: withPicture(86, 86),
  [SINGLE_CHECK_DIGITAL_ERR_TYPES.LIVE_TRANSACTION]: LIVE_TRANSACTION_ERROR,
};

export function ParkingErrors(props: SheetStateProps) {
  const View = VIEWS[props.error?.code ?? ''] ?? GENERIC_ERROR;
  return <View {...props} />;
}
