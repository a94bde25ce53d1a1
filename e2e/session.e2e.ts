import { test } from 'node:test';

import { openPhone, type Phone, signIn } from './phone';

/** Each way in which the start of a signed-in app can end, and what the user does next. */
const endings: Record<
  string,
  { before: (phone: Phone) => Promise<unknown>; then: (phone: Phone) => Promise<unknown> }
> = {
  'an update can wait': {
    before: ({ sandbox }) => sandbox.control('versions', { latest: '9.9.9' }),
    async then({ page }) {
      await page.getByRole('button', { name: 'Ahora no' }).click();
      await tabs({ page });
    },
  },
  'an update that is required stays': {
    before: ({ sandbox }) => sandbox.control('versions', { minimum: '9.9.9' }),
    async then({ page }) {
      await page.getByText('Es momento de actualizar').waitFor();
      await page.goBack().catch(() => undefined);
      await page.getByText('Es momento de actualizar').waitFor();
    },
  },
  'new terms are accepted once': {
    before: ({ sandbox }) => sandbox.control('terms'),
    async then({ page }) {
      await page.getByRole('button', { name: 'Aceptar' }).click();
      await tabs({ page });
      await page.reload();
      await tabs({ page });
    },
  },
  'an archived account is signed out in words': {
    before: ({ sandbox }) => sandbox.control('account', { phone: '+525510000002', status: 'ARCHIVED' }),
    async then({ page }) {
      await page.getByText(/Cuenta suspendida/).waitFor();
      await page.getByRole('button', { name: 'Continuar con mi celular' }).waitFor({ state: 'attached' });
    },
  },
  'a server that fails is asked again': {
    before: ({ sandbox }) => sandbox.control('fault', { operation: 'USER', kind: 'error', code: 'SERVER' }),
    async then({ page }) {
      await page.getByRole('button', { name: 'Reintentar' }).click();
      await tabs({ page });
    },
  },
};

const tabs = ({ page }: Pick<Phone, 'page'>) => page.getByRole('tab', { name: 'Cuenta' }).waitFor();

for (const [name, { before, then }] of Object.entries(endings))
  test(name, async (t) => {
    const phone = await openPhone();
    t.after(phone.close);
    await signIn(phone, '02');
    await tabs(phone);
    await before(phone);
    await phone.page.reload();
    await then(phone);
  });
