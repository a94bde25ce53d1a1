/** The services that a user can also be known to. */
export const Identities = { CORVANE: 'CORVANE', GOOGLE: 'GOOGLE', APPLE: 'APPLE' } as const;

export const Role = { User: 'User', Admin: 'Admin', Tester: 'Tester', Business: 'Business' } as const;
export type Role = (typeof Role)[keyof typeof Role];

export const UserStatus = {
  ACTIVE: 'ACTIVE',
  LOCKED: 'LOCKED',
  ARCHIVED: 'ARCHIVED',
  OBSERVATION: 'OBSERVATION',
} as const;

export interface Identity {
  serviceName: string;
  serviceId: string;
}

export function getIdentityId(
  user: { identities?: Identity[] | null } | null | undefined,
  serviceName: string,
): string | undefined {
  const identities: unknown = user?.identities;
  // Every request's headers ask: an odd answer in this free-form field must not stop them all.
  if (!serviceName || !Array.isArray(identities)) return undefined;
  return (identities as Identity[]).find((identity) => identity?.serviceName === serviceName)?.serviceId;
}
