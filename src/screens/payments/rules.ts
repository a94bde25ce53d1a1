import dayjs from 'dayjs';

const twoDigits = (value: number) => `${value}`.padStart(2, '0');

/** How long a car has stood: "02h : 05m". Without an end it still does. */
export function formatStay(checkIn?: string, checkOut?: string | null) {
  const seconds = dayjs(checkOut ?? undefined).diff(checkIn, 'second');
  return `${twoDigits(Math.floor(seconds / 3600))}h : ${twoDigits(Math.round((seconds % 3600) / 60))}m`;
}
