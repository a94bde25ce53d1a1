import { getSentEvents } from '@/platform/telemetry';

import { provideUpper } from '../upper';
import { publishCore } from '.';
import { LOG_IN } from './auth/actions';
import { configureStore } from './build';
import { validateSession } from './session';

test.each([
  ['another language of the app', { locale: 'es', email: 'a@b.mx', phone: '+52551' }, ['es']],
  ['the language in force', { locale: 'en', email: null, phone: '+52551' }, []],
  ['a language that the app does not speak', { locale: 'fr', email: '', phone: null }, []],
  ['no language', { locale: null, email: null, phone: null }, []],
])('a validated session enters the app, for a user with %s', async (_, user, languages) => {
  const done: string[] = [];
  provideUpper({
    setLocale: (locale) => void done.push(locale),
    startLoggedNavigation: () => Promise.resolve(void done.push('tabs')),
  });
  const store = await configureStore();
  publishCore({ store } as never);
  store.dispatch({ type: LOG_IN, payload: { userId: 'u1', role: 'Tester' } });

  await store.dispatch(validateSession(user));

  expect(done).toEqual([...languages, 'tabs']);
  expect(store.getState()).toMatchObject({ auth: { sessionValidated: true }, user });
  const { email, phone } = user;
  const attributes = getSentEvents().findLast(({ vendor }) => vendor === 'crash reports')?.props;
  expect(attributes).toEqual({ role: 'Tester', ...(email && { email }), ...(phone && { phone }) });
});
