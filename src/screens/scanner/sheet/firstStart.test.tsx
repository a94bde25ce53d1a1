import { fireEvent, screen } from '@testing-library/react';

import { UPDATE_LOCATION } from '@/core/store/app/actions';
import { TAB, testApp } from '@/screens/testApp';

import { FreePrepaidExperiment } from './FreePrepaidExperiment';
import { showSurveyFrom } from './searchParkings';

const DESERT = { lat: 25, lng: -105 };
const app = testApp({ account: '+525510000002' });
const press = async (name: string) => fireEvent.click(await screen.findByRole('button', { name }));

test('a new user far from every parking sees the survey, then the notice about free money', async () => {
  app.store.dispatch(UPDATE_LOCATION({ location: DESERT }));
  await app.sandbox.control('fault', { operation: 'GetNearestParking', kind: 'delay', ms: 500 });
  const after = showSurveyFrom(TAB);
  FreePrepaidExperiment().runExperiment({ location: DESERT, after });
  await screen.findByText('¿Cómo te enteraste de Zuvel?');
  expect(screen.queryByRole('alertdialog')).toBeNull();
  await press('Omitir');
  await screen.findByText('Ya tienes $50 en tu cuenta');
  expect(screen.queryByText('¿Cómo te enteraste de Zuvel?')).toBeNull();
  await press('¡Gracias!');
});
