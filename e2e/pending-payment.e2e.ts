import assert from 'node:assert/strict';

import { openPhone, road, signIn } from './phone';

const JOEL = '10';
const INES = '09';

road('a stay that is still owed is paid once: by another card, and though the answer is lost', async (t) => {
  const phone = await openPhone({ device: { position: { latitude: 19.4326, longitude: -99.1332 } } });
  t.after(phone.close);
  const { page, sandbox } = phone;
  const press = (name: string | RegExp) => page.getByRole('button', { name }).last().click();
  await signIn(phone, JOEL);
  await press(/^Continuar$/);
  await page.getByText('Aeropuerto Terminal Uno').waitFor();
  const ledger = () => sandbox.control<{ amount: number }[]>('ledger', {});
  const before = (await ledger()).length;

  await press('Pagar boleto');
  await page.getByText('*0002').waitFor();
  await press('Pagar boleto');
  await page.getByText('Pago rechazado').waitFor();
  assert.equal((await ledger()).length, before);

  await press('Cambiar');
  await press(/4242/);
  await sandbox.control('fault', { operation: 'PAY_TRANSACTION', kind: 'lost' });
  await press('Pagar boleto');
  await page.getByText('¡Pago exitoso!').waitFor();
  assert.deepEqual(
    (await ledger()).slice(before).map(({ amount }) => amount),
    [145],
  );

  await press('Volver');
  await press(/^(Pagar boleto|Captura manual)$/);
  await page.getByText('Tienes un pago pendiente').waitFor({ state: 'detached' });
});

road('a locked account is free again once its debt is paid by bank transfer', async (t) => {
  const phone = await openPhone({ device: { position: { latitude: 19.4326, longitude: -99.1332 } } });
  t.after(phone.close);
  const { page, sandbox } = phone;
  await signIn(phone, INES);
  await page.getByRole('button', { name: /^Continuar$/ }).click();
  await page.getByRole('button', { name: /Pagar con.*SPEI/ }).click();
  await page.getByRole('button', { name: 'Generar CLABE' }).click();
  const clabe = await page.getByText(/^\d{18}$/).innerText();
  await sandbox.control('transfer', { clabe, amount: 180 });

  await page.getByRole('tab', { name: 'Escanear' }).click();
  await page.getByRole('button', { name: 'Captura manual' }).click();
  await page.getByLabel(/Número de boleto/).waitFor();
});
