import { type Establishment, getEstData } from '@/core/scanner';

/** Up to this length a number is typed into cells, a digit each. */
const MOST_CELLS = 5;

export const cleanTicket = (typed: string) => typed.replace(/[- ]/g, '');

/** How the tickets of a parking are typed. */
export function getTicketFormat(parking: Pick<Establishment, 'ticketData'>) {
  const { digits } = getEstData(parking);
  const own = (parking.ticketData as { mask?: string } | null | undefined)?.mask;
  const pairs = '9'.repeat(digits).match(/9{1,2}/g) ?? [];
  return { digits, inCells: digits <= MOST_CELLS, mask: own || pairs.join('-') };
}
