import assert from 'node:assert/strict';

import { openPhone, type Phone, road, signIn } from './phone';

/** The scanner's screen ends where the tabs begin. */
const BOTTOM = 780;

/** Waits until the sheet rests, and says how high it stands. */
async function height({ page }: Phone) {
  const top = () => page.getByTestId('sheet').evaluate((sheet) => sheet.getBoundingClientRect().top);
  // A busy machine takes its time before the sheet sets off.
  for (let before = await top(), same = 0; ;) {
    await page.waitForTimeout(150);
    const now = await top();
    same = now === before ? same + 1 : 0;
    if (same === 3) return Math.round(BOTTOM - now);
    before = now;
  }
}

async function drag({ page, context }: Phone, from: number, to: number) {
  const finger = await context.newCDPSession(page);
  const at = (y: number) => ({ touchPoints: [{ x: 195, y }] });
  await finger.send('Input.dispatchTouchEvent', { type: 'touchStart', ...at(from) });
  for (let step = 1; step <= 10; step++) {
    await finger.send('Input.dispatchTouchEvent', {
      type: 'touchMove',
      ...at(from + ((to - from) * step) / 10),
    });
    await page.waitForTimeout(20);
  }
  await finger.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] });
  await finger.detach();
}

road('the sheet stands as high as its state asks, follows the finger, and finds its way back', async (t) => {
  const phone = await openPhone({ device: { position: { latitude: 19.4326, longitude: -99.1332 } } });
  t.after(phone.close);
  const { page } = phone;
  const button = (name: string) => page.getByRole('button', { name, exact: true });
  await signIn(phone, '01');
  await button('Continuar').click();
  await button('Captura manual').waitFor();
  assert.equal(await height(phone), 200);

  await drag(phone, 598, 250);
  assert.equal(await height(phone), 734);
  await button('Cerrar').click();
  assert.equal(await height(phone), 200);
  await drag(phone, 598, 575);
  assert.equal(await height(phone), 200, 'a short drag changes nothing');

  // Open, and from there on to a ticket: a state with one height, one that passes, and a cart that opens whole.
  await drag(phone, 598, 250);
  await button('Cerrar').waitFor();
  await button('Captura manual').click();
  await page.getByLabel(/Número de boleto/).fill('1200355');
  await button('Buscar boleto').click();
  await button('Si').click();
  await button('Pagar boleto').waitFor();
  assert.equal(await height(phone), 734);
  await drag(phone, 150, 700);
  assert.equal(await height(phone), 260);

  await button('Ir a resumen de pago').click();
  assert.equal(await height(phone), 734);
  await page.goBack();
  assert.equal(await height(phone), 260, "the system's back lowers the sheet");
});

road('a home that is thrown up past its top lives, and rests with its parking in view', async (t) => {
  const phone = await openPhone({ device: { position: { latitude: 19.427, longitude: -99.1677 } } });
  t.after(phone.close);
  const { page } = phone;
  const button = (name: string | RegExp) => page.getByRole('button', { name });
  await signIn(phone, '01');
  await button('Continuar').click();
  await button(/Plaza Reforma/).waitFor();
  assert.equal(await height(phone), 340);

  await drag(phone, 690, 90);
  assert.equal(await height(phone), 734);
  await drag(phone, 690, 150);
  await button(/Torre Glorieta/).tap();
  await page.getByRole('heading', { name: 'Torre Glorieta' }).waitFor();
  await page.goBack();

  // The first pull brings back the content's top, the second one the sheet.
  await drag(phone, 200, 700);
  await drag(phone, 200, 700);
  assert.equal(await height(phone), 340);
  await button(/Plaza Reforma/).tap({ trial: true });
  await button('Ver más').tap();
  await page.getByRole('heading', { name: /opciones/ }).waitFor();
});
