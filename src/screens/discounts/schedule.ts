import { type Discount } from '@/core/documents/discount';
import { DATE_FORMATS, DateFormatter } from '@/core/facade/dates';
import { t, type TextKey } from '@/i18n';

/** The campaign in a refusal by the server, which names some fields differently there. */
export interface OutOfScheduleCampaign extends Partial<Pick<Discount, 'id' | 'schedule' | 'daysAvailable'>> {
  descriptions?: readonly { name?: string | null }[] | null;
  Parkings?: readonly { name?: string | null }[] | null;
}

type Limited = Partial<Pick<Discount, 'schedule' | 'daysAvailable'>>;

const dayName = (day: number | null | undefined) => t(`common.days.${day}` as TextKey);
const capital = (word: string) => word.charAt(0).toUpperCase() + word.slice(1);

function timeOfDay(time: string | null | undefined) {
  const [, hour, minute, second = '0'] = /^(\d{1,2}):(\d{2})(?::(\d{2}))?$/.exec(time ?? '') ?? [];
  if (!hour || !minute) return time ?? '';
  return DateFormatter.init(null, DATE_FORMATS.TIME).hour(+hour).minute(+minute).seconds(+second).format();
}

export const getExpiration = (to: string | null | undefined) =>
  to
    ? t('screens.discounts.discountSheet.expiration', {
        exp: DateFormatter.init(to, DATE_FORMATS.FULL_DATE_TIME).format(),
      })
    : t('screens.discounts.noExpiration');

/** "Monday to Friday" holds only for days that follow one another; others are told one by one. */
function nameDays(days: readonly (number | null)[]) {
  const names = days.map((day) => capital(dayName(day)));
  const follow = days.every((day, index) => !index || day === (Number(days[index - 1]) + 1) % 7);
  if (names.length < 2 || !follow) return names.join(', ');
  return t('screens.discounts.discountSheet.schedule.scheduleDay', { from: names[0]!, to: names.at(-1)! });
}

export const getScheduleLines = ({ schedule }: Limited) =>
  (schedule ?? []).map((group) => {
    const ranges = group?.schedule ?? [];
    return {
      days: nameDays(group?.days ?? []),
      hours: ranges.length
        ? ranges.map((range) => `${timeOfDay(range?.from)} - ${timeOfDay(range?.to)}`)
        : [t('screens.discounts.discountSheet.schedule.scheduleAllDayAvailable')],
    };
  });

export const getDaysLine = ({ daysAvailable }: Limited) =>
  daysAvailable?.length
    ? t('screens.discounts.discountSheet.days', { days: daysAvailable.map(dayName).join(', ') })
    : '';

/** For example " en Plaza A, Plaza B". Empty if there are no names. */
export function getParkingsPart(
  parkings: readonly ({ name?: string | null } | null)[] | null | undefined,
  lead: 'onSchedulePreffix' | 'outSchedulePreffix',
) {
  const names = (parkings ?? []).map((parking) => parking?.name).filter(Boolean);
  if (!names.length) return '';
  return t('screens.discounts.discountSheet.schedule.parkingLegend', {
    preffix: t(`screens.discounts.discountSheet.schedule.${lead}`),
    parkings: names.join(', '),
  });
}
