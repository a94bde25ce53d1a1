import { seedPeople } from './seeds/people';
import { seedPlaces } from './seeds/places';
import { World } from './world';

export function newWorld() {
  const world = new World();
  seedPlaces(world);
  seedPeople(world);
  // Off by the app's defaults, but on here: otherwise many screens could never be seen.
  world.flags = {
    promotions: { active: true, promotionDetail: true, visible: true },
    parkingDirectory: { active: true, storeDetail: true, visible: true },
    mobility: { paseTags: true, fines: true },
    mobilityCartPayment: { canPay: true },
    payments: { payPal: { functionality: true, visibility: true, accountLinking: true } },
  };
  return world;
}
