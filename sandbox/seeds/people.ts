import { DAY, HOUR, MINUTE } from '../clock';
import { newUser } from '../domains/accounts';
import { campaigns, type Campaign } from '../domains/discounts';
import { members } from '../domains/extras';
import { certificates } from '../domains/invoices';
import { addCar, newDebt } from '../domains/mobility';
import { hire, subscriptions } from '../domains/prime';
import { openSession, oldTokens } from '../domains/sessions';
import { addTag } from '../domains/tags';
import { receive } from '../domains/wallet';
import { charge } from '../ledger';
import type { Card, Order, Ticket, User } from '../model';
import { newOrder, setMethod, setStage, settle } from '../orders';
import { graceEnd, quoteStay } from '../quotes';
import { parkingIds } from './places';
import type { World } from '../world';

/** Who can sign in, and what the account is good for: shown on the front page. */
export interface Guest {
  name: string;
  phone: string;
  email?: string;
  label: string;
}
export const guests = () => [] as Guest[];

const phone = (number: number) => `+5255100000${String(number).padStart(2, '0')}`;

const CARDS: Record<string, Partial<Card>> = {
  '4242': { brand: 'visa', type: 'credit' },
  '4444': { brand: 'mastercard', type: 'debit' },
  '0005': { brand: 'american-express', type: 'credit' },
  '0002': { brand: 'visa', type: 'credit' },
  '9995': { brand: 'visa', type: 'debit' },
  '0069': { brand: 'mastercard', type: 'credit' },
  '3220': { brand: 'visa', type: 'credit' },
  '0119': { brand: 'visa', type: 'credit' },
};

function giveCards(world: World, user: User, ...endings: string[]) {
  for (const last4 of endings)
    user.cards.push({
      id: world.id(),
      last4,
      expirationMM: '08',
      expirationYY: '30',
      cardHolderName: `${user.name} ${user.lastName}`.trim().toUpperCase(),
      selected: !user.cards.length,
      status: null,
      brand: 'visa',
      type: 'credit',
      issuer: 'Banco de Prueba',
      createdAt: world.clock.iso(),
      region: 'MEX',
      ...CARDS[last4],
    });
  const [first] = user.cards;
  if (first) user.defaultPaymentMethod = { type: 'CARD', id: first.id };
}

interface Stay {
  daysAgo: number;
  parking?: string;
  useWallet?: boolean;
  status?: string;
  kind?: Ticket['kind'];
  fields?: Partial<Order>;
}

/** A visit that is over: priced and charged like any other, only earlier. */
function pastStay(
  world: World,
  user: User,
  { daysAgo, parking, useWallet = false, status, kind, fields }: Stay,
) {
  const parkingId = parking ?? parkingIds.reforma;
  return world.clock.during(world.clock.now() - daysAgo * DAY, () => {
    const now = world.clock.now();
    const place = world.parkings.get(parkingId)!;
    const ticket: Ticket = {
      number: `${world.digits(8)}${50 + (daysAgo % 50)}`,
      parkingId,
      kind: kind ?? 'SINGLE_CHECK',
      checkIn: now - (1 + (daysAgo % 5)) * HOUR + 20 * MINUTE,
      paidUntil: null,
      paidAtCashier: status === 'PAID_IN_CASHIER',
      left: false,
      validated: false,
    };
    world.tickets.set(`${parkingId}/${ticket.number}`, ticket);
    const type = kind === 'VALET' ? 'VALET' : 'PARKING_TRANSACTION';
    const order = newOrder(world, user, type, [{ concept: place.name, parkingId }], {
      ticket,
      useWallet,
      attempt: 1,
    });
    setMethod(order, user, user.cards[0]?.id);
    quoteStay(world, order, { user, language: 'es', plan: null });
    const owed = ['PAYMENT_PENDING', 'PAYMENT_ERROR', 'PAID_IN_CASHIER', 'ORDER_CREATED'].includes(
      status ?? '',
    );
    if (!owed) charge(world, order, 'PARKING_PAYMENT');
    Object.assign(order.items[0]!.metadata, {
      checkOut: world.clock.iso(),
      beforeOut: new Date(graceEnd(place, now)).toISOString(),
    });
    Object.assign(ticket, { paidUntil: graceEnd(place, now), left: true });
    setStage(world, order, status ?? 'ALREADY_PAID', owed ? 'CHARGING_USER' : 'STAGES_COMPLETED');
    return Object.assign(order, fields);
  });
}

function seedCampaigns(world: World) {
  const everyDay = [0, 1, 2, 3, 4, 5, 6];
  const add = (
    code: string,
    es: string,
    en: string,
    fields: Partial<Campaign['discount']>,
    refuse?: Campaign['refuse'],
  ) =>
    world.part(campaigns).set(code, {
      code,
      refuse,
      discount: {
        type: 'COUPON',
        name: { es, en },
        description: { es: `${es} en tu próxima visita`, en: `${en} on your next visit` },
        restrictions: { es: 'Un uso por persona.', en: 'One use per person.' },
        daysAvailable: everyDay,
        schedule: [],
        parkingIds: [],
        pesos: 20,
        ...fields,
      },
    });
  add('BIENVENIDO', '$20 de descuento', '$20 off', {});
  add('MITAD', 'Mitad de precio', 'Half price', { type: 'DISCOUNT', share: 0.5, pesos: undefined });
  add('DORADO', 'Boleto dorado', 'Golden ticket', { golden: true, pesos: 10_000 });
  add('VALIDA20', 'Validación de tienda', 'Store validation', { type: 'VALIDATION', pesos: 20 });
  add('CERRADO', 'Promoción nocturna', 'Night promotion', {
    type: 'DISCOUNT',
    schedule: [{ days: everyDay, schedule: [{ from: '04:00:00', to: '04:00:01' }] }],
  });
  add(
    'AGOTADO',
    'Promoción agotada',
    'Sold out promotion',
    { type: 'DISCOUNT' },
    'CAMPAIGN_NO_REDEEMABLE_LEFT',
  );
  add(
    'HOYNO',
    'Promoción de otro día',
    'Promotion of another day',
    { type: 'DISCOUNT' },
    'CAMPAIGN_NOT_REDEEMABLE_TODAY',
  );
  add('OTROLUGAR', 'Promoción de Mérida', 'Promotion in Mérida', {
    type: 'DISCOUNT',
    parkingIds: [parkingIds.merida],
  });
  add('PERDIDO', 'Promoción retirada', 'Withdrawn promotion', { type: 'DISCOUNT' }, 'CAMPAIGN_NOT_FOUND');
}

function seedDiscounts(world: World, user: User) {
  const give = (code: string, fields = {}) => {
    const { discount } = world.part(campaigns).get(code)!;
    user.discounts.push({
      ...discount,
      id: world.id(),
      addedAt: world.clock.iso(-DAY),
      archived: false,
      from: world.clock.iso(-DAY),
      to: world.clock.iso(20 * DAY),
      typeData: {},
      ...fields,
    });
  };
  give('MITAD', { daysAvailable: [1, 2, 3, 4, 5] });
  give('CERRADO');
  give('AGOTADO', { archived: true });
  give('DORADO', { to: null });
}

/** Forty carts of every kind and status, the oldest first so that the wallet's movements stand in order. */
function seedHistory(world: World, user: User) {
  const statuses: Record<number, Partial<Stay>> = {
    3: { status: 'PAID_IN_CASHIER' },
    5: { kind: 'VALET' },
    8: { status: 'PAYMENT_ERROR' },
    11: { status: 'CHARGEDBACK' },
    14: { fields: { invoiceStatus: 'INVOICED' } },
    17: { status: 'ORDER_CREATED' },
  };
  const troubles = [
    'CART_ALREADY_INVOICED',
    'CART_NOT_BILLABLE',
    'AMOUNT_BELOW_ZERO',
    'FACTURAMA_UNREACHABLE_ERROR',
  ];
  const places = Object.values(parkingIds);
  for (let day = 60; day > 0; day -= day > 25 ? 2 : 1) {
    if (day % 15 === 0)
      world.clock.during(world.clock.now() - (day + 0.5) * DAY, () =>
        receive(world, user, 'STP_RECHARGE', 200),
      );
    pastStay(world, user, {
      daysAgo: day,
      parking: places[day % places.length],
      useWallet: day % 4 === 0,
      ...statuses[day],
      fields: {
        invoiceTrouble: troubles[day - 20] ?? null,
        rate: day % 3 ? 5 : null,
        ...statuses[day]?.fields,
      },
    });
  }
  world.clock.during(world.clock.now() - 12 * HOUR, () => receive(world, user, 'OXXO_RECHARGE', 150));
}

function seedPrime(world: World, user: User, planId: string, daysAgo: number) {
  world.clock.during(world.clock.now() - daysAgo * DAY, () => hire(world, user, planId, user.cards[0]!.id));
  world.clock.settle();
  return world.part(subscriptions).findLast(({ userId }) => userId === user.id)!;
}

function seedUsers(world: World) {
  let next = 1;
  const add = (name: string, lastName: string, label: string, fields: Partial<User> = {}) => {
    const number = phone(next++);
    const email = `${name.toLowerCase().normalize('NFD').replace(/\W/g, '')}@correo.example`;
    const user = newUser(world, { name, lastName, email, phone: number, verifiedPhone: number, ...fields });
    world.part(guests).push({
      name: `${name} ${lastName}`.trim(),
      phone: number,
      label,
      ...(user.role === 'Business' && { email }),
    });
    return user;
  };

  const ana = add(
    'Ana',
    'Torres Muñoz',
    'For everything: cards, wallet, history, discounts, car and toll tags',
    {
      hasMercadoPago: true,
      gender: 'female',
    },
  );
  giveCards(world, ana, '4242', '4444', '0002', '9995', '0069', '3220');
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
  addTag(world, ana, { tagCode: 'CPFI123456789', name: 'Mi auto' });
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

  giveCards(world, add('Bruno', 'Díaz', 'Never had Prime, never recharged; one good card'), '4242');

  const carla = add('Carla', 'Peña', 'Prime Básico running, with several charges');
  giveCards(world, carla, '4242', '4444', '0002', '0119');
  seedPrime(world, carla, 'plan-basico', 100);

  const diego = add('Diego', 'Luna', 'Had Prime and cancelled it');
  giveCards(world, diego, '4242');
  Object.assign(seedPrime(world, diego, 'plan-basico', 70), {
    listed: false,
    status: 'NOT_ACTIVE',
    cancelCause: 'CANCELED_BY_USER',
    canceledAt: world.clock.iso(-10 * DAY),
  });

  for (const [name, days] of [
    ['Elena', 2],
    ['Fabio', 6],
  ] as const) {
    const user = add(name, 'Ríos', `Prime renewal failed ${days} days ago`);
    giveCards(world, user, '4242', '0002');
    Object.assign(seedPrime(world, user, 'plan-elite', 90 + days), {
      listed: false,
      status: 'NOT_ACTIVE',
      cancelCause: 'PAYMENT_FAILED',
      canceledAt: world.clock.iso(-days * DAY),
    });
  }

  const gala = add('Gala', 'Vega', 'Change of Prime plan waiting');
  giveCards(world, gala, '4242');
  const running = seedPrime(world, gala, 'plan-basico', 40);
  world.part(subscriptions).push({
    ...running,
    id: world.id(),
    planId: 'plan-elite',
    status: 'UNSTARTED',
    billingCycleStart: running.expiresAt,
    totalBillings: 0,
    hiredCartId: null,
  });

  const hugo = add('Hugo', 'Mora', "Open ticket at Aeropuerto: can't sign out; has another session");
  giveCards(world, hugo, '4242');
  openSession({ world, phone: { brand: 'Pixel', model: '8', os: 'android' } }, hugo);
  const ticket: Ticket = {
    number: `${world.digits(8)}77`,
    parkingId: parkingIds.aeropuerto,
    kind: 'DOUBLE_CHECK',
    checkIn: world.clock.now() - 3 * HOUR,
    paidUntil: null,
    paidAtCashier: false,
    left: false,
    validated: false,
  };
  world.tickets.set(`${ticket.parkingId}/${ticket.number}`, ticket);
  const place = world.parkings.get(ticket.parkingId)!;
  const open = newOrder(world, hugo, 'PARKING_TRANSACTION', [{ concept: place.name, parkingId: place.id }], {
    ticket,
    status: 'ACTIVE',
  });
  setMethod(open, hugo, hugo.cards[0]!.id);
  quoteStay(world, open, { user: hugo, language: 'es', plan: null });

  const ines = add('Inés', 'Soto', 'Locked by a charge-back: owes $180', {
    chargebackDate: world.clock.iso(-5 * DAY),
  });
  giveCards(world, ines, '4242');
  const disputed = newOrder(world, ines, 'CHARGEBACK', [{ concept: 'Contracargo' }], {
    price: 180,
    useWallet: true,
    attempt: 1,
  });
  settle(world, disputed, ines);
  setStage(world, disputed, 'CHARGEDBACK');
  ines.status = 'LOCKED';
  ines.movements.unshift({
    transactionType: 'CHARGEBACK_PAYMENT',
    transactionId: disputed.id,
    reference: world.digits(10),
    tracking: `ZV${world.digits(12)}`,
    from: 'Banco',
    createdAt: world.clock.iso(-5 * DAY),
    amount: -180,
    concept: 'Contracargo',
  });

  const joel = add('Joel', 'Cruz', 'Payment pending from an exit');
  giveCards(world, joel, '0002', '4242');
  pastStay(world, joel, {
    daysAgo: 1,
    parking: parkingIds.aeropuerto,
    kind: 'DOUBLE_CHECK',
    status: 'PAYMENT_PENDING',
  });

  const karla = add('Karla', 'Empresa', 'Business account: signs in by e-mail (link below)', {
    role: 'Business',
  });
  receive(world, karla, 'STP_RECHARGE', 500);

  giveCards(world, add('Leo', 'Prueba', 'Tester: developer tools', { role: 'Tester' }), '4242');

  const bare = newUser(world, { phone: phone(next++) });
  world.part(guests).push({
    name: '(no name)',
    phone: bare.phone,
    label: 'No name, e-mail or card, phone not verified: signs in with Google',
  });

  const day = (days: number) => world.clock.iso(days * DAY);
  add('Marta', 'Gil', 'The service has scheduled the deletion of this account', {
    deletion: { automatic: true, requestDate: day(-5), deletionDate: day(25) },
  });
  add('Nico', 'Paz', 'Asked for the account to be deleted', {
    deletion: { automatic: false, requestDate: day(-10), deletionDate: day(20) },
  });
  const olga = add('Olga', 'Ruiz', 'Member of the loyalty programme');
  world.part(members).set(olga.id, { id: olga.id, amount: 340 });
  add('Pablo', 'Archivo', 'Archived account', { status: 'ARCHIVED' });
  add('Quetzal', 'Ríos', 'History still being migrated', { historyMigrated: false });
  const rosa = add('Rosa', 'Lima', 'Payment methods as a list, with Mercado Pago', { pimpMyWallet: false });
  giveCards(world, rosa, '4242', '4444');
  const saul = add('Saúl', 'Vera', 'Comes from the previous app (its token: sandbox-anterior)');
  world.part(oldTokens).set('sandbox-anterior', saul.id);

  const social = (id: string, label: string, email: string, userId: string | null = null) =>
    world.socialAccounts.set(id, {
      id,
      provider: id.startsWith('google') ? 'GOOGLE' : 'APPLE',
      email,
      label,
      userId,
    });
  for (const provider of ['google', 'apple']) {
    social(`${provider}-ana`, 'Ana: has an account', ana.email, ana.id);
    social(`${provider}-new`, 'Somebody new', `nueva.${provider}@correo.example`);
    social(`${provider}-taken`, 'E-mail of another account', rosa.email);
    social(`${provider}-nobody`, 'Answer without any id', `vacia.${provider}@correo.example`);
  }
  social('google-bare', 'Phone not verified', 'sin.verificar@correo.example', bare.id);
  social(
    'google-archived',
    'Archived account',
    'archivada@correo.example',
    [...world.users.values()].find(({ status }) => status === 'ARCHIVED')!.id,
  );
  social('apple-hidden', 'Hides the e-mail', '');
}

export function seedPeople(world: World) {
  seedCampaigns(world);
  seedUsers(world);
}
