import { type ScanData } from '@/core/scanner';
import { type TransactionState } from '@/core/store/initialState';

/** What the text of a scan says of its kind. Codes of gates and of digital tickets name their parking themselves. */
export function readMarkers(scan: ScanData[]) {
  const has = (...markers: string[]) =>
    scan.some(({ data }) => typeof data === 'string' && markers.every((marker) => data.includes(marker)));
  return {
    isDoubleCheck: has('DC:'),
    isCheckIn: has('DC:', '-E-'),
    isCheckOut: has('DC:', '-S-'),
    singleCheckDigital: has('SCD:'),
    isCampaign: has('pension:'),
  };
}
export type ScanMarkers = ReturnType<typeof readMarkers>;

/** Where the open ticket belongs, if the exit is that of another parking. */
export function parkingOfTicket(
  [exit]: ScanData[],
  { doubleCheck, parkingId, parking }: Pick<TransactionState, 'doubleCheck' | 'parkingId' | 'parking'>,
) {
  const id = parkingId || parking.id;
  return doubleCheck && id && !exit?.data.includes(`DC:${id}-`) ? parking.name : undefined;
}
