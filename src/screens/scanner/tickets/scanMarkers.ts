import { type ScanData } from '@/core/scanner';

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
