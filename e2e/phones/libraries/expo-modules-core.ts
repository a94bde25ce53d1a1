import { checkCalls } from '../nativeSide';

const core = jest.requireMock<Record<string, (name: string) => object | null>>('expo-modules-core');
for (const key of ['requireNativeModule', 'requireOptionalNativeModule']) {
  const find = core[key]!;
  core[key] = (name) => {
    const native = (globalThis.expo.modules?.[name] as object | undefined) ?? find(name);
    return native && checkCalls(name, native);
  };
}
