import { TRANSACTION_TYPES } from '@/core/constants';
import { type Cart, type ParkingItemMetadata } from '@/core/store/transaction/cart';

export const ticketOf = ({ items }: Cart): ParkingItemMetadata => items?.[0]?.metadata ?? {};

export const isDigitalTicket = (receipt: Cart) =>
  ticketOf(receipt).parkingType === TRANSACTION_TYPES.SINGLE_CHECK_DIGITAL;

/** The driver still needs the ticket's code at the gate. */
export const isWaitingToLeave = (receipt: Cart) => isDigitalTicket(receipt) && !ticketOf(receipt).ticketOut;
