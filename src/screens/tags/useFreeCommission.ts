import { useEffect, useState } from 'react';

import { formatServerDate } from '@/core/facade';
import { showSnackBar } from '@/core/feedback';
import { type ResultOf } from '@/core/graphql/tada';
import { getGraphQLClient } from '@/core/store';
import { noticeText } from '@/i18n';

import { TAG_RECHARGE_CAMPAIGN } from './documents';

type Campaign = NonNullable<ResultOf<typeof TAG_RECHARGE_CAMPAIGN>['tagRechargeApplicability']>;

export const CAMPAIGN_NOT_AVAILABLE = 'CAMPAIGN_NOT_AVAILABLE';

export const showFreeCommissionSoldOut = () =>
  showSnackBar({
    type: 'error',
    ...noticeText('screens.rechargeTag.freeCommission.soldOut'),
  });

/** Only announces the campaign: the server applies it by itself. */
export function useFreeCommission() {
  const [{ id, from, to }, setCampaign] = useState<Partial<Campaign>>({});
  useEffect(() => {
    getGraphQLClient()
      .query({ query: TAG_RECHARGE_CAMPAIGN, fetchPolicy: 'no-cache' })
      .then(({ data }) => setCampaign(data?.tagRechargeApplicability ?? {}))
      .catch(() => undefined);
  }, []);
  const campaign = {
    isFree: !!id,
    startDay: formatServerDate(from, 'D', ''),
    startMonth: formatServerDate(from, 'MMMM', ''),
    finishDay: formatServerDate(to, 'D', ''),
    finishMonth: formatServerDate(to, 'MMMM', ''),
    finishYear: formatServerDate(to, 'YYYY', ''),
  };
  return { campaign, removeCampaign: () => setCampaign({}) };
}
