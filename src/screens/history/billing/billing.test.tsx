import { fireEvent, screen, waitFor } from '@testing-library/react';

import { SCREENS_CONSTANTS } from '@/core/screens';
import { openScreen, testApp } from '@/screens/testApp';

const { BILLING, BILLING_FORM } = SCREENS_CONSTANTS.LOGGED;
const RFC = 'TOMA800101AB1';

const app = testApp();
const press = async (name: string | RegExp) => fireEvent.click(await screen.findByRole('button', { name }));
const field = (name: string) => screen.findByRole<HTMLInputElement>('textbox', { name });
const enter = async (name: string, value: string) =>
  fireEvent.change(await field(name), { target: { value } });
const stored = () =>
  app.phone.ask<{ invoice: { name: string; rfc: string; automatic: boolean } | null }>(
    '{ user { invoice { name rfc automatic } } }',
  );

test('billing data that contradict the tax certificate are marked, and saved once corrected', async () => {
  const onSuccessSubmit = jest.fn();
  openScreen(BILLING_FORM, { onSuccessSubmit });
  await waitFor(async () => expect((await field('RFC')).value).toBe(RFC));

  await enter('Razón social', 'Otra persona');
  await press('Guardar');
  await press('Revisar datos de facturación');
  expect(await screen.findByText('No coincide con tu Constancia de Situación Fiscal')).toBeTruthy();
  expect((await stored()).invoice?.name).not.toBe('OTRA PERSONA');

  await enter('Razón social', 'Ana Torres Muñoz');
  expect(screen.queryByText('No coincide con tu Constancia de Situación Fiscal')).toBeNull();
  await enter('Correo', 'facturas@correo.example');
  await press('Guardar');
  await screen.findByText('Datos de facturación actualizados');
  await waitFor(() =>
    expect(onSuccessSubmit).toHaveBeenCalledWith(
      expect.objectContaining({ rfc: RFC, email: 'facturas@correo.example' }),
    ),
  );
  expect(screen.queryByRole('textbox', { name: 'RFC' })).toBeNull();
});

test("an incomplete billing form isn't sent, and a failed save keeps what was typed", async () => {
  openScreen(BILLING_FORM, { initValidation: { ZipCode: false } });
  await waitFor(async () => expect((await field('RFC')).value).toBe(RFC));
  expect(screen.getByText('No coincide con tu Constancia de Situación Fiscal')).toBeTruthy();

  await enter('Código postal', '066');
  expect(await screen.findByText('5 dígitos')).toBeTruthy();
  await press('Guardar');
  await screen.findByText('Formulario incompleto');
  await press('Entendido');

  await enter('Código postal', '06600');
  await app.sandbox.control('fault', { operation: 'SetUserInvoiceData', kind: 'error', ms: 200 });
  await press('Guardar');
  // Sends nothing while the form is being saved.
  fireEvent.keyDown(await field('Correo 2 (opcional)'), { key: 'Enter' });
  await screen.findByText(/^Uy, algo salió mal/);
  await press('Entendido');
  expect((await field('Código postal')).value).toBe('06600');
});

test("if the billing data can't be loaded, a retry button is shown instead of an empty form", async () => {
  await app.sandbox.control('fault', { operation: 'USER', kind: 'error', times: 9 });
  openScreen(BILLING_FORM);
  await screen.findByRole('button', { name: 'Reintentar' });
  expect(screen.queryByRole('textbox')).toBeNull();
  await app.sandbox.control('clearFaults');
  await press('Reintentar');
  expect((await field('RFC')).value).toBe(RFC);
});

test('deleted billing data disappear from the menu and from the server', async () => {
  openScreen(BILLING);
  await screen.findByText(RFC);
  await press(/^Datos de facturación/);
  await press('Eliminar');
  await screen.findByText('¿Estás seguro de eliminar tus datos de facturación?');
  fireEvent.click(screen.getAllByRole('button', { name: 'Eliminar' }).pop()!);
  await screen.findByText('Datos eliminados');
  await waitFor(() => expect(screen.queryByText(RFC)).toBeNull());
  expect((await stored()).invoice).toBeNull();
});
