import { useAppSelector } from '@/core/store';
import { Directory, Promotions } from '@/screens/plaza/public';

/** What the shops of a parking offer. `card` is the size of a card in the skeleton. */
export function useOffers() {
  const flags = useAppSelector((state) => state.remoteConfigFeatureFlags);
  const offers = [
    {
      refreshKey: 'refreshPromotions',
      Carousel: Promotions,
      flag: flags.promotions,
      card: { width: 280, height: 158 },
    },
    {
      refreshKey: 'refreshDirectory',
      Carousel: Directory,
      flag: flags.parkingDirectory,
      card: { width: 160, height: 100 },
    },
  ] as const;
  return offers.filter(({ flag }) => flag.visible);
}
