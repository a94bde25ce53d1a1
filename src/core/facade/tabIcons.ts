import { type TabIcon } from '@/platform/navigation';

type TabKey = 'zuvel360' | 'mobility' | 'scanner' | 'payments' | 'account' | 'support';

let icons: Record<TabKey, { normal: TabIcon; selected: TabIcon }> | undefined;

export async function getTabIcons() {
  if (icons) return icons;
  const { Home, Mobility, Profile, ScanBlack, Scanner, Support, Wallet } = await import('@/assets/tabIcons');
  const same = (icon: TabIcon) => ({ normal: icon, selected: icon });
  return (icons ??= {
    zuvel360: same(Home),
    mobility: same(Mobility),
    scanner: { normal: ScanBlack, selected: Scanner },
    payments: same(Wallet),
    account: same(Profile),
    support: same(Support),
  });
}
