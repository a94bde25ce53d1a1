import { useEffect, useState } from 'react';

import { tellDate } from '@/core/facade';
import { showSnackBar } from '@/core/feedback';
import { getGraphQLClient } from '@/core/store';
import { t } from '@/i18n';

import { TAG_RECHARGE_CAMPAIGN } from './documents';

const FREE_COMMISSION_CAMPAIGN = {
  isFree: false,
  startDay: '',
  startMonth: '',
  finishDay: '',
  finishMonth: '',
  finishYear: '',
};

export const CAMPAIGN_NOT_AVAILABLE = 'CAMPAIGN_NOT_AVAILABLE';

export const showFreeCommissionSoldOut = () =>
  showSnackBar({
    type: 'error',
    title: t('screens.rechargeTag.freeCommission.soldOut.title'),
    legend: t('screens.rechargeTag.freeCommission.soldOut.legend'),
  });

/** The campaign that takes the service fee off the first recharge. The server prices it; here it is only told. */
export function useFreeCommission() {
  const [campaign, setCampaign] = useState(FREE_COMMISSION_CAMPAIGN);
  useEffect(() => {
    getGraphQLClient()
      .query({ query: TAG_RECHARGE_CAMPAIGN, fetchPolicy: 'no-cache' })
      .then(({ data }) => {
        const { id, from, to } = data?.tagRechargeApplicability ?? {};
        if (!id) return;
        const part = (date: string | null | undefined, format: string) => tellDate(date, format, '');
        setCampaign({
          isFree: true,
          startDay: part(from, 'D'),
          startMonth: part(from, 'MMMM'),
          finishDay: part(to, 'D'),
          finishMonth: part(to, 'MMMM'),
          finishYear: part(to, 'YYYY'),
        });
      })
      .catch(() => undefined);
  }, []);
  return { campaign, removeCampaign: () => setCampaign(FREE_COMMISSION_CAMPAIGN) };
}
