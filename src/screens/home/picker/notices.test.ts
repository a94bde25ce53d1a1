import { noticeFor } from './notices';

const usual = { hasLocationPermission: true, loading: false, filtered: false, noData: false } as const;

it.each([
  [{ contentKey: 'nearby', hasLocationPermission: false, noData: true }, 'permission'],
  [{ contentKey: 'nearby', hasLocationPermission: false, loading: true, noData: true }, null],
  [{ contentKey: 'nearby', hasLocationPermission: false, filtered: true }, null],
  [{ contentKey: 'nearby', noData: true }, 'titleNearby'],
  [{ contentKey: 'nearby' }, null],
  [{ contentKey: 'recent', noData: true }, 'titleRecent'],
  [{ contentKey: 'recent', noData: true, filtered: true }, 'noResults'],
  [{ contentKey: 'all', noData: true, filtered: true }, 'noResults'],
  [{ contentKey: 'all', noData: true, filtered: true, loading: true }, null],
  [{ contentKey: 'all', noData: true }, null],
  [{ contentKey: 'byState', noData: true }, null],
] as const)('notice for %j: %s', (state, notice) => expect(noticeFor({ ...usual, ...state })).toBe(notice));
