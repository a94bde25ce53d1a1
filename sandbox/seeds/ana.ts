import { DAY } from '../clock';
import { certificates } from '../domains/invoices';
import { addCar, newDebt } from '../domains/mobility';
import { addTag } from '../domains/tags';
import type { World } from '../world';
import { seedDiscounts } from './campaigns';
import { invite } from './guests';
import { pastPurchase, seedHistory } from './history';

/** The account that has something of everything. */
export function seedAna(world: World) {
  const ana = invite(
    world,
    'Ana',
    'Torres Muñoz',
    'For everything: cards, wallet, history, discounts, car and toll tags',
    { cards: ['4242', '4444', '0002', '9995', '0069', '3220'], hasMercadoPago: true, gender: 'female' },
  );
  seedHistory(world, ana);
  seedDiscounts(world, ana);
  ana.billing = {
    automatic: false,
    fiscalRegime: '605',
    municipality: 'MX',
    name: 'ANA TORRES MUÑOZ',
    rfc: 'TOMA800101AB1',
    zipCode: '06600',
    email: ana.email,
    secondaryEmail: '',
  };
  world.part(certificates).set(ana.billing.rfc, ana.billing);
  const tag = addTag(world, ana, { tagCode: 'CPFI123456789', name: 'Mi auto' });
  const recharge = { concept: `Tag ${tag.tagCode}`, metadata: { rechargeDate: world.clock.iso(-4.5 * DAY) } };
  pastPurchase(world, ana, 4.5, 'TAG_RECHARGE', recharge, {
    price: 200,
    commission: 10,
    tagId: tag.id,
    data: { tag },
  });
  addTag(world, ana, { tagCode: 'IMDM000000501', name: 'Falla y vuelve al saldo' });
  addTag(world, ana, { tagCode: 'IMDM000000502', name: 'Falla y vuelve a la tarjeta' });
  addTag(world, ana, { tagCode: 'IMDM000000503', name: 'Falla sin devolución' });
  addTag(world, ana, { tagCode: 'CPFI987654321', name: 'Casi lleno' }).balance = 2900;
  addCar(world, ana, {
    plate: 'JKL1234',
    state: 'JAL',
    alias: 'El azul',
    status: 'VEHICLE_CONFIRMED',
    manufacturer: 'Nissan',
    model: 'Versa',
    year: '2021',
    theft: [
      { id: world.id(), status: 'Recuperado', stolenAt: world.clock.iso(-400 * DAY), reference: 'FGE-118' },
    ],
    debts: [
      newDebt(world, { kind: 'FINE', amount: 1000, discount: 500 }),
      newDebt(world, { kind: 'FINE', amount: 480, details: 'Estacionarse en lugar prohibido' }),
      newDebt(world, { kind: 'FINE', amount: 350, details: 'El procesador la rechaza una vez', fails: true }),
      newDebt(world, { kind: 'FINE', amount: 620, status: 'payment_error' }),
      newDebt(world, { kind: 'FINE', amount: 290, status: 'pending' }),
      newDebt(world, { kind: 'FINE', amount: 290, status: 'paid' }),
      newDebt(world, { kind: 'FINE', amount: 290, status: 'paid_by_zuvel' }),
      newDebt(world, { kind: 'DEBITING_TENURE', amount: 740 }),
      newDebt(world, {
        kind: 'DEBITING_TENURE',
        amount: 710,
        status: 'paid',
        date: world.clock.iso(-400 * DAY),
      }),
    ],
  });
  return ana;
}
