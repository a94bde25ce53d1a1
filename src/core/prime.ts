import { type USER_PRIME_FRAGMENT, type USER_PRIME_QUERY } from './documents/prime';
import { type ResultOf } from './graphql/tada';

type UserSubscription = ResultOf<typeof USER_PRIME_FRAGMENT>;
export type Subscription = NonNullable<UserSubscription['mostRecentSub']>;
type ChangePlan = NonNullable<
  NonNullable<NonNullable<ResultOf<typeof USER_PRIME_QUERY>['user']>['subscription']>['canChangeToPlans']
>[number];

export const isSubActive = ({ status }: Partial<Subscription>, unstartedCounts = false) =>
  status === 'ACTIVE' || (unstartedCounts && status === 'UNSTARTED');
export const isSubCanceled = ({ cancelCause }: Partial<Subscription>) => !!cancelCause;

export const getExtraData = (sub: Partial<Subscription>, unstartedCounts = false) => ({
  active: isSubActive(sub, unstartedCounts),
  canceled: isSubCanceled(sub),
  trial: !!sub.isInTrial,
  paymentMethod: sub.CreditCard ?? {},
  endPeriod: (sub.isInTrial ? sub.trialEnd : sub.expiresAt) ?? '',
  paymentFailed: sub.cancelCause === 'PAYMENT_FAILED',
});

const entry = (sub: Partial<Subscription> = {}, unstartedCounts = false) => ({
  sub,
  extraData: getExtraData(sub, unstartedCounts),
});

interface Subscribed {
  subscription?: (Partial<UserSubscription> & { canChangeToPlans?: readonly ChangePlan[] | null }) | null;
}

/** The user's Prime subscription as every screen sees it: the current one, and the one that a change of plan ends. */
export function getPrimeSubscription(user?: Subscribed | null) {
  const { prime, mostRecentSub, canChangeToPlans, ...subscription } = user?.subscription ?? {};
  const [first, second, ...more] = prime ?? [];
  let activeSubscription = entry();
  let lastSubscription = entry();
  if (first && !second) activeSubscription = entry(first);
  else if (first && second && !more.length) {
    const { sub, extraData } = entry(first);
    lastSubscription = { sub, extraData: { ...extraData, canceled: true } };
    activeSubscription = entry(second, true);
  } else if (mostRecentSub?.id && mostRecentSub.cancelCause === 'PAYMENT_FAILED')
    activeSubscription = entry(mostRecentSub);
  const serverSaysFirst = 'firstTime' in subscription ? !!subscription.firstTime : true;
  return {
    firstTime: !activeSubscription.sub.id && serverSaysFirst,
    activeSubscription,
    lastSubscription,
    changeToAvailable: canChangeToPlans?.[0] ?? ({} as Partial<ChangePlan>),
  };
}
