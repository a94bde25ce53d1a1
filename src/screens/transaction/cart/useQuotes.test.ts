import { act, renderHook } from '@testing-library/react';

import { type Cart } from '@/core/store/transaction/cart';

import { type AskPrice, useQuotes } from './useQuotes';

test('a choice whose question hangs is asked for with the next one, and its late failure is not told', async () => {
  const questions: { request: unknown; answer: (cart: Cart) => void; fail: () => void }[] = [];
  const askPrice: AskPrice = (request, onError) =>
    new Promise((resolve) =>
      questions.push({
        request,
        answer: resolve,
        fail: () => resolve(onError?.(new Error('No answer in time'))),
      }),
    );
  const onMethodError = jest.fn();
  const { result } = renderHook(() =>
    useQuotes({ componentId: '', cart: {}, useWallet: true, askPrice, onMethodError }),
  );
  const method = { type: 'CARD', id: 'new' } as const;

  act(() => void result.current.onSelectNewMethod(method));
  act(() => void result.current.toggleWallet());
  expect(questions[1]!.request).toEqual({ method, newVariables: { useWallet: false } });
  await act(() => Promise.resolve(questions[0]!.fail()));
  expect(onMethodError).not.toHaveBeenCalled();
  expect(result.current).toMatchObject({ updatingCommission: true, loadingToggleWallet: true });
  await act(() => Promise.resolve(questions[1]!.answer({})));
  expect(result.current).toMatchObject({ updatingCommission: false, loadingToggleWallet: false });
});
