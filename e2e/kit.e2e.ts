import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';

import { type Frame } from 'playwright-core';

import { embed, openPhone, openScreen, type Phone } from './phone';

let phone: Phone;
let app: Frame;

before(async () => {
  phone = await openPhone();
  app = await embed(phone);
  await openScreen(phone, 'SCREEN_GALLERY');
  await app.getByRole('heading', { name: 'Botones' }).waitFor();
});
after(() => phone.close());

test('a tap on a cell of a code clears it and the cells after it', async () => {
  const code = app.getByLabel('Código', { exact: true });
  await code.fill('1234');
  const { width = 0, height = 0 } = (await code.boundingBox()) ?? {};
  await code.click({ position: { x: width * 0.4, y: height / 2 } });
  assert.equal(await code.inputValue(), '1');
  await phone.page.keyboard.type('567');
  assert.equal(await code.inputValue(), '1567');
});

test('a card number can be corrected in its middle', async () => {
  const number = app.getByLabel('Número de tarjeta');
  await number.pressSequentially('424242424242');
  await number.evaluate((field: HTMLInputElement) => field.setSelectionRange(2, 2));
  await phone.page.keyboard.press('Backspace');
  await phone.page.keyboard.press('9');
  assert.equal(await number.inputValue(), '4942 - 4242 - 4242');
});

test("a sheet opens, closes with its button, and can't be reached while it is closed", async () => {
  const closeButtons = app.getByRole('button', { name: 'Cerrar' });
  const others = await closeButtons.count();
  await app.getByRole('button', { name: 'Elegir región' }).click();
  await closeButtons.nth(others).waitFor();
  const sheet = app.getByRole('heading', { name: 'Elige tu región' });
  await sheet.locator('xpath=../..').getByRole('button', { name: 'Cerrar' }).click();
  await sheet.waitFor({ state: 'hidden' });
  assert.equal(await closeButtons.count(), others);
});

test('a tab of a list leads to its section', async () => {
  await app.getByRole('tab', { name: 'Farmacias' }).click();
  await app.getByText('Farmacias 3').waitFor();
  await app.getByRole('tab', { name: 'Farmacias', selected: true }).waitFor();
});
