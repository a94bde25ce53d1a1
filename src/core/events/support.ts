import { config } from '@/platform/config';

const ARTICLES = {
  BILLING_PERIOD: 25506930975508,
  OFFLINE: 37788251528596,
  TICKET_NOT_FOUND: 37788261627796,
  TAG_DOMICILED: 41722301249940,
  TOLERANCE_TIME: 41722677894932,
  DIGITAL_TICKET_PARKING_OFFLINE: 41138593331988,
  COUPON_BOOK_TERMS: 43216804417172,
} as const;

type SupportUrls = Record<'HELP_CENTER' | keyof typeof ARTICLES, string>;

export function getSupportUrls(locale = 'es'): SupportUrls {
  const HELP_CENTER = `${config.HELP_CENTER_URL}/${locale}`;
  const articles = Object.entries(ARTICLES).map(([key, id]) => [key, `${HELP_CENTER}/articles/${id}`]);
  return { HELP_CENTER, ...Object.fromEntries(articles) } as SupportUrls;
}
