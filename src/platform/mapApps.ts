import { isIOS } from './device';
import { openURL } from './links';

interface MapApp {
  name: string;
  icon: 'google-maps' | 'waze' | 'apple';
  open(): Promise<void>;
}

/** The apps that can navigate to a point. If one isn't installed, its link opens in the browser. */
export function getMapApps({ lat, lng }: { lat: number; lng: number }): MapApp[] {
  const point = `${lat},${lng}`;
  const app = (name: string, icon: MapApp['icon'], link: string): MapApp => ({
    name,
    icon,
    open: () => openURL(link),
  });
  return [
    ...(isIOS ? [app('Apple Maps', 'apple', `https://maps.apple.com/?daddr=${point}`)] : []),
    app('Google Maps', 'google-maps', `https://www.google.com/maps/dir/?api=1&destination=${point}`),
    app('Waze', 'waze', `https://waze.com/ul?ll=${point}&navigate=yes`),
  ];
}
