import { reportFault } from '../nativeSide';

type Worklet = ((...values: never[]) => unknown) & { __workletHash?: number; __closure: object };

jest.doMock('react-native-worklets', () => {
  const worklets = jest.requireActual<Record<string, unknown>>('react-native-worklets/src/mock');
  for (const one of Object.values(worklets))
    if (typeof one === 'function') Object.assign(one, { __workletHash: 1 });
  return worklets;
});

// A phone's UI thread throws if it calls a function that isn't a worklet. The library's mock doesn't, so this does.
Object.defineProperty(Function.prototype, '__initData', {
  set(this: Worklet, { code, location }: { code: string; location: string }) {
    if (/node_modules/.test(location)) return;
    const isForeign = ([name, called]: [string, Worklet]) =>
      typeof called === 'function' && !called.__workletHash && new RegExp(`[^\\w$.]${name}\\(`).test(code);
    const [name] = Object.entries(this.__closure).find(isForeign) ?? [];
    if (!name) return;
    const fault = `"${name}" is called on the UI thread, in ${location}: it must begin with 'worklet'`;
    throw reportFault(fault);
  },
});
