import { DAY } from '../clock';
import type { Context, Resolvers } from '../context';
import { refuse } from '../errors';
import { charge, refund } from '../ledger';
import type { Order, User } from '../model';
import { newOrder, process, setMethod, settle } from '../orders';
import { cartRecord } from '../records';
import { pesos, sum, type World } from '../world';

export interface Debt {
  id: string;
  kind: 'FINE' | 'DEBITING_TENURE';
  reference: string;
  details: string;
  status: 'not_paid' | 'pending' | 'paid' | 'paid_by_zuvel' | 'payment_error';
  amount: number;
  discount: number;
  date: string;
  /** The outside processor refuses it, once. */
  fails?: boolean;
}

export interface Car {
  id: string;
  userId: string;
  status: 'VEHICLE_CREATED' | 'VEHICLE_CONFIRMED' | 'VEHICLE_NOT_FOUND';
  alias: string;
  plate: string;
  state: string;
  manufacturer: string;
  model: string;
  year: string;
  debts: Debt[];
  theft: { id: string; status: 'Robado' | 'Recuperado'; stolenAt: string; reference: string }[];
}

export const garage = () => new Map<string, Car>();

const FEE = 20;
const PAYABLE = ['not_paid', 'payment_error'];
/** Months and what the card pays on top. */
const PLANS: [months: number, surcharge: number][] = [
  [3, 0.05],
  [6, 0.1],
];

const carsOf = (world: World, user: User) =>
  [...world.part(garage).values()].filter(({ userId }) => userId === user.id);
const ownCar = (world: World, user: User, id: string) =>
  carsOf(world, user).find((car) => car.id === id) ?? refuse('NOT_FOUND');

export function addCar(
  world: World,
  user: User,
  fields: Pick<Car, 'plate' | 'state' | 'alias'> & Partial<Car>,
): Car {
  const car: Car = {
    id: world.id(),
    userId: user.id,
    status: 'VEHICLE_CREATED',
    manufacturer: '',
    model: '',
    year: '',
    debts: [],
    theft: [],
    ...fields,
  };
  world.part(garage).set(car.id, car);
  return car;
}

export const newDebt = (world: World, fields: Partial<Debt> & Pick<Debt, 'kind' | 'amount'>): Debt => ({
  id: world.id(),
  reference: world.digits(9),
  details: fields.kind === 'FINE' ? 'Exceder el límite de velocidad' : 'Refrendo anual',
  status: 'not_paid',
  discount: 0,
  date: world.clock.iso(-40 * DAY),
  ...fields,
});

const fineRecord = (debt: Debt) => ({
  id: debt.id,
  country: 'MEX',
  state: 'JAL',
  reference: debt.reference,
  folio: debt.reference,
  status: debt.status,
  reason: debt.details,
  finedAt: debt.date,
  baseAmount: debt.amount,
  paymentAmount: pesos(debt.amount - debt.discount),
  amountTotal: pesos(debt.amount - debt.discount),
  discount: debt.discount,
  location: 'Av. Vallarta 1200, Guadalajara',
});

const tenureRecord = (debt: Debt) => ({
  id: debt.id,
  country: 'MEX',
  state: 'JAL',
  reference: debt.reference,
  status: debt.status,
  tenureYear: debt.date.slice(0, 4),
  paymentAmount: pesos(debt.amount - debt.discount),
  totalAmount: pesos(debt.amount - debt.discount),
});

const carRecord = (world: World, car: Car) => ({
  ...car,
  registrationDate: car.year && `01/01/${car.year}`,
  lastFinesUpdate: world.clock.iso(),
  lastTheftReportsUpdate: world.clock.iso(),
  lastDebitingTenuresUpdate: world.clock.iso(),
});

interface Selection {
  vehicleId: string;
  fines?: string[] | null;
  tenures?: string[] | null;
  creditCardId?: string | null;
  useWallet?: boolean | null;
  months?: number | null;
}

/** Prices the chosen items. Only what is still owed can be chosen, so nothing is paid twice. */
function quote(context: Context, input: Selection) {
  const { world } = context;
  const user = context.user();
  const car = ownCar(world, user, input.vehicleId);
  const chosen = [...(input.fines ?? []), ...(input.tenures ?? [])];
  const debts = [...new Set(chosen)].map(
    (id) => car.debts.find((debt) => debt.id === id) ?? refuse('NOT_FOUND'),
  );
  if (!debts.length || debts.some(({ status }) => !PAYABLE.includes(status))) refuse('ORDER_ALREADY_PAID');
  const items = debts.map((debt) => ({
    type: debt.kind,
    concept: debt.reference,
    price: debt.amount,
    discount: debt.discount,
    total: pesos(debt.amount - debt.discount),
    metadata: { id: debt.id, details: debt.details },
    data: debt.kind === 'FINE' ? { fine: fineRecord(debt) } : {},
  }));
  const order = newOrder(world, user, 'TOLVAN', items, {
    price: sum(items.map(({ total }) => total)),
    commission: FEE,
    useWallet: input.useWallet ?? false,
    data: { vehicle: carRecord(world, car) },
  });
  setMethod(order, user, input.creditCardId);
  settle(world, order, user);
  const cardCharge = order.processorCharge;
  const deferred = order.card?.type === 'credit' && cardCharge >= 300;
  const alternatives = deferred
    ? PLANS.map(([months, surcharge]) => {
        const total = pesos(cardCharge * (1 + surcharge));
        return { months, total, monthlyPayment: pesos(total / months) };
      })
    : [];
  Object.assign(order.metadata, { cardCharge, walletCharge: order.walletCharge, alternatives });
  return { order, debts, alternatives };
}

function pay(context: Context, input: Selection): Order {
  const { world } = context;
  const { order, debts, alternatives } = quote(context, input);
  const plan = alternatives.find(({ months }) => months === input.months);
  if (plan) {
    order.commission = pesos(order.commission + plan.total - order.processorCharge);
    settle(world, order, context.user());
    order.metadata.cardCharge = order.processorCharge;
  }
  const mark = (status: Debt['status']) => () => {
    for (const debt of debts) debt.status = status;
  };
  mark('pending')();
  process(
    world,
    order,
    [
      { stage: 'VALIDATING_FARES' },
      {
        stage: 'CHARGING_USER',
        run: () => {
          const reason = charge(world, order, 'FINE_PAYMENT');
          return reason ? { status: 'PAYMENT_ERROR', reason, then: mark('payment_error') } : undefined;
        },
      },
      {
        stage: 'FENDRAX_PAYMENT',
        run: () => {
          const failing = debts.find(({ fails }) => fails);
          if (!failing) return undefined;
          failing.fails = false;
          refund(world, order, 'WALLET');
          return { status: 'FENDRAX_ERROR', then: mark('payment_error') };
        },
      },
    ],
    mark('paid'),
  );
  return order;
}

export const mobility: Resolvers = {
  Query: {
    vehiclesTolvan: (_: unknown, __: unknown, { world, user }) =>
      carsOf(world, user()).map((car) => carRecord(world, car)),
    findVehicle: (_: unknown, { vehicleId }: { vehicleId: string }, { world, user }) =>
      carRecord(world, ownCar(world, user(), vehicleId)),
  },
  Mutation: {
    createVehicleTolvan: (
      _: unknown,
      { plate, state, alias }: { plate: string; state: string; alias?: string | null },
      { world, user },
    ) => {
      if (!/^[A-Z0-9]{5,8}$/i.test(plate)) refuse('PAYLOAD_VALIDATION_FAILED');
      const known = carsOf(world, user()).find((car) => car.plate === plate.toUpperCase());
      if (known) return carRecord(world, known);
      const car = addCar(world, user(), { plate: plate.toUpperCase(), state, alias: alias ?? '' });
      world.clock.in(5000, () => {
        Object.assign(car, {
          status: 'VEHICLE_CONFIRMED',
          manufacturer: 'Nissan',
          model: 'Versa',
          year: '2021',
        });
        car.debts.push(newDebt(world, { kind: 'FINE', amount: 480 }));
      });
      return carRecord(world, car);
    },
    expandGarageRequest: (_: unknown, __: unknown, { user }) => !!user(),
    finePreview: (_: unknown, input: Selection, context) => {
      const { order } = quote(context, input);
      context.world.orders.delete(order.id);
      return cartRecord(context.world, order);
    },
    finePayment: (_: unknown, input: Selection, context) => cartRecord(context.world, pay(context, input)),
  },
  VehicleType: {
    fines: ({ debts }: Car) => debts.filter(({ kind }) => kind === 'FINE').map(fineRecord),
    debitingTenures: ({ debts }: Car) =>
      debts.filter(({ kind }) => kind === 'DEBITING_TENURE').map(tenureRecord),
    theftReports: ({ theft }: Car) => theft.map((report) => ({ ...report, country: 'MEX', state: 'JAL' })),
  },
};
