import { act, fireEvent, screen, waitFor } from '@testing-library/react';

import { SCREENS_CONSTANTS } from '@/core/screens';

import { openScreen, testApp } from '../../testApp';

const { MAP } = SCREENS_CONSTANTS.LOGGED;
const app = testApp();
const button = (name: string) => screen.findByRole('button', { name });

test('a failed parking search shows an error and can be repeated', async () => {
  await app.sandbox.control('fault', { operation: 'NEAR_PARKINGS', kind: 'error', times: 1 });
  openScreen(MAP);
  await screen.findByText('Error al cargar tu ubicación');
  fireEvent.click(await button('Buscar en esta zona'));
  await button('Cargando...');
  await waitFor(() => expect(screen.queryByRole('button', { name: /Buscar en|Cargando/ })).toBeNull());
});

test('a map that is not drawn in time can be tried again', async () => {
  jest.useFakeTimers({ advanceTimers: true, doNotFake: ['queueMicrotask', 'nextTick', 'setImmediate'] });
  try {
    openScreen(MAP);
    await screen.findByRole('progressbar');
    // The test's browser draws no maps.
    act(() => jest.advanceTimersByTime(10_000));
    const title = 'Algo salió mal al cargar el mapa';
    await screen.findByRole('heading', { name: title });
    await act(async () => fireEvent.click(await button('Reintentar')));
    expect(screen.queryByRole('heading', { name: title })).toBeNull();
  } finally {
    jest.useRealTimers();
  }
});
