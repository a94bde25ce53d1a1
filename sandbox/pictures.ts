import type { World } from './world';

/** Addresses of the drawn pictures that the server hands out (see pages/pictures). */
export const picture = (
  world: World,
  kind: 'parking' | 'logo' | 'brand' | 'ticket' | 'store' | 'promo' | 'plan',
  text: string,
) => `${world.origin}/pictures/${kind}/${encodeURIComponent(text)}.svg`;
