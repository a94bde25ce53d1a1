import { GraphQLScalarType } from 'graphql';

import type { Resolvers } from './context';
import { accounts } from './domains/accounts';
import { cards } from './domains/cards';
import { carts } from './domains/carts';
import { discounts } from './domains/discounts';
import { extras } from './domains/extras';
import { invoices } from './domains/invoices';
import { mobility } from './domains/mobility';
import { parkings } from './domains/parkings';
import { payments } from './domains/payments';
import { promotions } from './domains/plaza';
import { prime } from './domains/prime';
import { sessions } from './domains/sessions';
import { tags } from './domains/tags';
import { tickets } from './domains/tickets';
import { wallet } from './domains/wallet';

const domains: Resolvers[] = [
  accounts,
  cards,
  carts,
  discounts,
  extras,
  invoices,
  mobility,
  parkings,
  payments,
  prime,
  promotions,
  sessions,
  tags,
  tickets,
  wallet,
];

const byType: Record<string, object> = {};
for (const domain of domains)
  for (const [type, fields] of Object.entries(domain)) Object.assign((byType[type] ??= {}), fields);

const scalars = ['JSON', 'Any', 'Upload', 'PkPaymentInput'].map((name) => [
  name,
  new GraphQLScalarType({ name }),
]);

export const resolvers = { ...byType, ...(Object.fromEntries(scalars) as Record<string, GraphQLScalarType>) };
