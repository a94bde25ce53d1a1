import { openPhone, road } from './phone';

road('the sign-in of the former app is carried over', async (t) => {
  const phone = await openPhone({ path: '/hc/es' });
  t.after(phone.close);
  const { page, sandbox } = phone;
  const tabs = page.getByRole('tab', { name: 'Cuenta' });
  const stored = { state: { auth: { id: 'sandbox-anterior', userId: 'former' } } };
  await page.evaluate((root) => localStorage.setItem('root', root), JSON.stringify(stored));
  await page.goto(`${sandbox.url}/app`);
  await page.getByRole('button', { name: 'Comenzar' }).click();
  await tabs.waitFor();
  await page.reload();
  await tabs.waitFor();
});
