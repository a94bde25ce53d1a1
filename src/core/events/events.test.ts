import { getSentEvents } from '@/platform/telemetry';

import { configureStore } from '../store/configure';
import { EventsApi } from './bus';
import { checkIsRarivIrizozuro, useRarivIrizozuroForbidden as guard } from './business';

it('calls only the listeners that are still registered for the event', () => {
  const { EmitEvent, RegisterEventListener, RemoveListener, EVENTS } = EventsApi;
  const heard: unknown[] = [];
  const EVENT = EVENTS.PAYMENTS.ADD_CARD;
  const first = RegisterEventListener({
    EVENT,
    cb(data) {
      heard.push(data);
      RemoveListener(first);
    },
  });
  RegisterEventListener({ EVENT, cb: () => heard.push('second') });
  RegisterEventListener({ EVENT: EVENTS.PAYMENTS.DELETE_CARD, cb: () => heard.push('other') });
  EmitEvent({ EVENT, data: { card: 'new' } });
  EmitEvent({ EVENT });
  expect(heard).toEqual([{ card: 'new' }, 'second', 'second']);
});

it('blocks a guarded action for business accounts only, and reports an error in it', async () => {
  const done: string[] = [];
  const press = () =>
    guard({ allowAction: () => done.push('pays'), forbiddenAction: () => done.push('is told why not') });
  expect(checkIsRarivIrizozuro()).toBe(false);

  const { store } = await configureStore();
  press();
  store.dispatch({ type: 'LOG_IN', payload: { userId: 'company', role: 'Business' } });
  press();
  expect(done).toEqual(['pays', 'is told why not']);

  guard({
    forbiddenAction() {
      throw new Error('no dialog');
    },
  });
  expect(getSentEvents().at(-1)?.props.name).toBe('error on useRarivIrizozuroForbidden');
});
