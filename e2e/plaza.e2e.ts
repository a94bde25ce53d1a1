import { embed, openPhone, openScreen, road, signIn } from './phone';

const REFORMA = { establishmentId: '5da72935954061000ee397c1' };

road('a plaza shows its promotions and its stores, and who may use them', async (t) => {
  const phone = await openPhone();
  t.after(phone.close);
  await signIn(phone, '01');
  await phone.page.getByRole('button', { name: 'Continuar', exact: true }).click();
  const app = await embed(phone);
  const button = (name: string) => app.getByRole('button', { name, exact: true });

  await openScreen(phone, 'SCREEN_PROMOTIONS', REFORMA);
  await button('Miembros Prime').click();
  await app.getByText('3 resultados').waitFor();
  await button('Ver promoción').last().click();
  await app.getByText('Disponible para usuarios Prime').waitFor();
  await button('Suscribirme a Zuvel Prime').waitFor();

  await openScreen(phone, 'SCREEN_PARKING_DIRECTORY', REFORMA);
  await app.getByRole('textbox', { name: 'Buscar local' }).fill('jacar');
  await app.getByText('Tortas La Esquina').waitFor({ state: 'detached' });
  await app
    .getByRole('button', { name: /Café Jacaranda/ })
    .first()
    .click();
  await app.getByText(/Piso: /).waitFor();
});
