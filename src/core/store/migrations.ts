type Stored = Record<string, unknown>;

const isRecord = (value: unknown): value is Stored =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

/** Of the former app only the sign-in survives, to be exchanged for one of this app. */
function fromFormerApp({ auth }: Stored): Stored {
  if (!isRecord(auth) || !auth.id) return {};
  const { id, created = null, ttl = '', userId = '' } = auth;
  return { auth: { isLogged: true, userId, oldAppLogin: { created, id, ttl, userId } } };
}

const withoutFormerFlags = ({ featureFlags, ...state }: Stored): Stored => state;

const MIGRATIONS: [version: number, migrate: (state: Stored) => Stored][] = [
  [10, fromFormerApp],
  [11, withoutFormerFlags],
];

/** The version that the stored state is written with. */
export const VERSION = 11;

/** Brings a stored state up to this version. The former app wrote none. What is no record counts as missing. */
export function migrate(state: unknown, version = 0): Stored {
  const migrated = MIGRATIONS.filter(([number]) => number > version).reduce(
    (result, [, change]) => change(result),
    isRecord(state) ? state : {},
  );
  return Object.fromEntries(Object.entries(migrated).filter(([, slice]) => isRecord(slice)));
}
