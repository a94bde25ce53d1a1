import { fireEvent, screen, waitFor } from '@testing-library/react';

import { Button } from '@/components';
import { navigation } from '@/platform/navigation';
import { TAB, testApp } from '@/screens/testApp';

import { PrepaidInfoSheet } from './PrepaidInfoSheet';

const app = testApp();

function Caller({ componentId }: { componentId: string }) {
  const { showHow } = PrepaidInfoSheet({ componentId, type: 'SAFE' });
  return <Button onPress={showHow}>How</Button>;
}

test.each([
  ['VERIFIED', true],
  ['LOCKED', false],
])('for a user with the status %s, the ways to recharge include a card: %s', async (status, byCard) => {
  await app.sandbox.control('account', { phone: '+525510000001', status });
  navigation.registerScreen('CALLER', Caller);
  await navigation.push(TAB, { name: 'CALLER' });
  fireEvent.click(await screen.findByText('How'));
  await screen.findByText(/tienda OXXO/);
  if (byCard) await screen.findByText(/tarjeta de crédito/);
  else await waitFor(() => expect(screen.queryByText(/tarjeta de crédito/)).toBeNull());
});
