/** A native module that has every method. Some libraries copy it, and then only see the ones named here. */
export function nativeModule(...names: string[]): Record<string, jest.Mock> {
  const method = (): jest.Mock => jest.fn(() => Promise.resolve());
  return new Proxy(Object.fromEntries(names.map((name) => [name, method()])), {
    get: (methods, name: string) => (methods[name] ??= method()),
  });
}
