/** @jest-environment node */
import { request } from 'node:http';

import { newPhone } from './client';
import { startSandbox } from './server';

const BRUNO = '+525510000002';
const SEND = 'mutation SendCode($phone: String!) { sendCode(phone: $phone, sentBy: sms) }';
const LOGIN =
  'mutation LOGIN($phone: String!, $code: String!) { login(phone: $phone, code: $code) { userId token } }';
const ME = 'query USER { user { userId phone phoneVerified } }';

let sandbox: Awaited<ReturnType<typeof startSandbox>>;
beforeEach(async () => {
  sandbox = await startSandbox();
});
afterEach(() => sandbox.close());

it('accepts a sign-in code once, for a few minutes, and not after five wrong attempts', async () => {
  const phone = newPhone(sandbox);
  const ask = async () => {
    await phone.ask(SEND, { phone: BRUNO });
    return phone.codeFor(BRUNO);
  };
  const logIn = (code: string) => phone.refusal(LOGIN, { phone: BRUNO, code });

  const used = await ask();
  expect(await logIn(used)).toBeUndefined();
  expect(await logIn(used)).toBe('WRONG_CODE');

  const late = await ask();
  await sandbox.control('clock', { minutes: 6 });
  expect(await logIn(late)).toBe('WRONG_CODE');

  const guessed = await ask();
  const wrong = guessed === '0000' ? '1111' : '0000';
  for (let i = 0; i < 5; i++) expect(await logIn(wrong)).toBe('WRONG_CODE');
  expect(await logIn(guessed)).toBe('WRONG_CODE');
});

const PAGES = { own: '', web: 'http://localhost:8081', other: 'https://example.com' };
it.each([
  ['accepts requests from its own page', PAGES.own, '', 200],
  ["accepts requests from the app's development server", PAGES.web, '', 200],
  ['refuses requests from other pages', PAGES.other, '', 403],
  ['refuses requests for a foreign host name that points to this machine', PAGES.own, 'example.com', 403],
])('%s', async (_, origin, host, status) => {
  const headers = { ...(origin && { origin }), ...(host && { host }) };
  const ask = (method: string, path: string) =>
    new Promise<number | undefined>((done, fail) =>
      request(sandbox.url + path, { method, headers }, (answer) => done(answer.resume().statusCode))
        .on('error', fail)
        .end(),
    );
  expect(await ask('GET', '/graphql?query={__typename}')).toBe(status);
  expect(await ask('OPTIONS', '/provider/card-token')).toBe(status === 200 ? 204 : status);
});

it('renews a short token with the long one until the session is ended', async () => {
  const phone = newPhone(sandbox);
  const { tokenLong, userId } = await phone.signIn(BRUNO);
  const renew = 'query RENEW_TOKEN($tokenLong: String!) { newToken(tokenLong: $tokenLong) { token } }';
  await sandbox.control('clock', { minutes: 16 });
  expect(await phone.refusal(ME)).toBe('UNAUTHORIZED');
  phone.setToken((await phone.ask<{ token: string }>(renew, { tokenLong })).token);
  expect(await phone.ask(ME)).toMatchObject({ userId });
  await sandbox.control('endSessions');
  expect(await phone.refusal(renew, { tokenLong })).toBe('UNAUTHORIZED');
});

it("doesn't sign in to an account by a phone number that was entered there but never verified", async () => {
  const phone = newPhone(sandbox);
  const { userId } = await phone.signIn(BRUNO);
  const typed = '+525599999999';
  await phone.ask('mutation CHANGE_USER_PHONE($data: Any) { updateUser(data: $data) }', {
    data: { phone: typed },
  });
  expect(await phone.ask(ME)).toEqual({ userId, phone: typed, phoneVerified: false });

  expect((await newPhone(sandbox).signIn(typed)).userId).not.toBe(userId);
  expect((await newPhone(sandbox).signIn(BRUNO)).userId).toBe(userId);
});

it("doesn't sign in to a social account by its id alone", async () => {
  const mine = '+525588888888';
  const claim = async (socialId: string) => {
    const phone = newPhone(sandbox);
    await phone.ask(SEND, { phone: mine });
    const { userId } = await phone.ask<{ userId: string }>(
      'mutation LOGIN($phone: String!, $code: String!, $socialId: String) { login(phone: $phone, code: $code, socialId: $socialId) { userId } }',
      { phone: mine, code: await phone.codeFor(mine), socialId },
    );
    return userId;
  };
  const response = await fetch(`${sandbox.url}/provider/token`, {
    method: 'POST',
    headers: { 'content-type': 'application/json' },
    body: JSON.stringify({ account: 'google-bare' }),
  });
  const { idToken } = (await response.json()) as { idToken: string };
  const proven = await newPhone(sandbox).ask<{ socialId: string; userId: string }>(
    'mutation SocialLogin($input: SocialLoginInput) { socialLogin(input: $input) { socialId userId } }',
    { input: { account: 'GOOGLE', idToken } },
  );
  expect(await claim('google-bare')).not.toBe(proven.userId);
});

it("refuses access to another account's payments, cards and wallet", async () => {
  const owner = newPhone(sandbox);
  await owner.signIn('+525510000001');
  const [cart] = await owner.ask<{ id: string }[]>(
    'query HISTORY { findCarts(filter: { limit: 1 }) { id } }',
  );
  const { payment } = await owner.ask<{ payment: { creditCards: { id: string }[] } }>(
    'query USER { user { payment { creditCards { id } } } }',
  );
  const other = newPhone(sandbox);
  await other.signIn(BRUNO);
  const variables = { id: cart!.id, card: payment.creditCards[0]!.id, user: 'somebody' };
  const asked: [document: string, code: string][] = [
    ['query A($id: String!) { findCartById(id: $id) { id } }', 'NOT_FOUND'],
    ['mutation B($id: String!) { checkCartProgress(orderId: $id) { id } }', 'NOT_FOUND'],
    ['mutation C($id: String!) { newPayTicket(orderId: $id) }', 'NOT_FOUND'],
    ['mutation D($id: String!) { sendInvoice(cartId: $id) { id } }', 'NOT_FOUND'],
    ['mutation E($card: String) { archiveCreditCard(creditCardId: $card) { id } }', 'NOT_FOUND'],
    [
      'mutation F($card: String) { walletRecharge(input: { amount: 100, creditCardId: $card }) { id } }',
      'FORBIDDEN',
    ],
    ['query G($user: String) { walletHistory(filters: { userId: $user }) { rows { amount } } }', 'FORBIDDEN'],
  ];
  for (const [document, code] of asked)
    expect([document, await other.refusal(document, variables)]).toEqual([document, code]);
});

it.each([
  ['es', 'No encontramos tu boleto'],
  ['en', "We couldn't find your ticket"],
])('returns errors with a code and a title in the requested language (%s)', async (language, title) => {
  const phone = newPhone(sandbox, language);
  await phone.signIn(BRUNO);
  const { errors } = await phone.send(
    'mutation SEARCHMANUALTICKET($input: ScanTicketInput!) { newScanTicket(input: $input) { id } }',
    { input: { ticket: '4711200001', parkingId: '5da72935954061000ee397c1' } },
  );
  expect(errors?.[0]).toMatchObject({ errCode: 'TICKET_NOT_FOUND', statusCode: 404, title });
});

it('keeps no card number', async () => {
  const phone = newPhone(sandbox);
  await phone.signIn(BRUNO);
  const card = await phone.ask(
    `mutation ADD_CARD($creditCard: CreditCardInput) { createCreditCard(creditCard: $creditCard) { last4 brand } }`,
    {
      creditCard: {
        number: '5555555555554444',
        cvv: '987',
        cardHolderName: 'BRUNO DIAZ',
        expiration: { month: '10', year: '31' },
        tokenId: 'tok',
        brand: 'mastercard',
      },
    },
  );
  expect(card).toEqual({ last4: '4444', brand: 'mastercard' });
  expect(JSON.stringify(await sandbox.control('state'))).not.toContain('555555555555');
});
