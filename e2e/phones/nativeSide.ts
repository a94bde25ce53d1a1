import { NativeModules, processColor, StyleSheet } from 'react-native';

interface Type {
  type: string;
  /** Of a record. */
  properties?: Property[];
  /** Of a list. */
  elementType?: Type;
  /** The values of an enumeration. */
  options?: unknown[];
  /** The type that this one allows to be null, or that of a method. */
  typeAnnotation?: Type;
  /** Of a type that its module declares elsewhere. */
  name?: string;
  /** Of a method. */
  params?: Property[];
  returnTypeAnnotation?: Type;
}
interface Property {
  name: string;
  optional?: boolean;
  typeAnnotation: Type;
}
interface Module {
  methods: Property[];
  eventEmitters: Property[];
  aliases: Record<string, Type>;
  isExpo?: boolean;
}
const { views, modules, expo } = jest.requireActual<{
  views: Record<string, Property[]>;
  modules: Record<string, Module>;
  expo: Record<string, Record<string, Module>>;
}>('../../node_modules/.cache/nativeTypes.json');

/** React Native's `Platform` isn't there yet when its own modules are looked for. */
const phone = process.env.EXPO_OS!;

const faults: string[] = [];
afterEach(() => expect(faults.splice(0)).toEqual([]));
/** Makes the test fail, also if the app catches the error. */
export function reportFault(fault: string) {
  faults.push(fault);
  return new Error(fault);
}

const PRIMITIVES: Record<string, string> = {
  String: 'string',
  Boolean: 'boolean',
  Number: 'number',
  Double: 'number',
  Float: 'number',
  Int32: 'number',
  Function: 'function',
};
/** Describes what native code can't read in a value. A module reads the elements of a list as what they are. */
function findMismatches(value: unknown, type: Type, name: string, module?: Module): string[] {
  const { elementType, options, properties = [], typeAnnotation } = type;
  const kind = type.type.replace('TypeAnnotation', '');
  const isMissing = value === null || value === undefined;
  const found = isMissing || Number.isNaN(value) ? String(value) : typeof value;
  const wrong = (wanted: string) => [`${name} is ${found}, not ${wanted}`];

  const primitive = PRIMITIVES[kind];
  if (primitive) return typeof value === primitive && !Number.isNaN(value) ? [] : wrong(`a ${primitive}`);
  if (kind === 'Nullable') return isMissing ? [] : findMismatches(value, typeAnnotation!, name, module);
  if (kind === 'TypeAlias') return findMismatches(value, module!.aliases[type.name!]!, name, module);
  if (kind.endsWith('Enum')) return options!.includes(value) ? [] : wrong(`one of ${options!.join()}`);
  if (kind === 'Array') {
    if (!Array.isArray(value)) return wrong('a list');
    return module ? [] : value.flatMap((one, i) => findMismatches(one, elementType!, `${name}[${i}]`));
  }
  if (!kind.endsWith('Object')) return [];
  if (typeof value !== 'object' || !value) return wrong('an object');
  return properties.flatMap(({ name: key, optional, typeAnnotation: wanted }) => {
    const member = (value as Record<string, unknown>)[key];
    return optional && member === undefined ? [] : findMismatches(member, wanted, `${name}.${key}`, module);
  });
}

/** Android ends the app if a view gets a value of another type than it declares. iPhones ignore the value. */
export function checkProps(view: string, { style, ...props }: Record<string, unknown>) {
  const given: Record<string, unknown> = { ...StyleSheet.flatten(style as object), ...props };
  for (const { name, typeAnnotation } of views[view] ?? []) {
    const value = given[name];
    // Of a listener, the view only learns that there is one.
    if (value !== undefined && value !== null && typeof value !== 'function')
      findMismatches(value, typeAnnotation, `${view}'s ${name}`).forEach(reportFault);
  }
  // Browsers know more colours.
  for (const name in given)
    if (/color$/i.test(name) && typeof given[name] === 'string' && processColor(given[name]) === undefined)
      reportFault(`${view}'s ${name} is ${given[name]}, not a colour`);
}

/** The methods that a library declares for its module. They do nothing. */
function playMethods<Methods extends string>({ methods, eventEmitters }: Module, own: object) {
  const make = ({ name: method, typeAnnotation }: Property) => {
    const { returnTypeAnnotation } = typeAnnotation.typeAnnotation ?? typeAnnotation;
    return [
      method,
      jest.fn(() => (returnTypeAnnotation?.type.startsWith('Promise') ? Promise.resolve() : undefined)),
    ];
  };
  const listen = ({ name: event }: Property) => [event, jest.fn(() => ({ remove: () => undefined }))];
  return {
    ...Object.fromEntries([...methods.map(make), ...eventEmitters.map(listen)]),
    getConstants: () => ({}),
    ...own,
  } as Record<Methods, jest.Mock>;
}

/** Plays a module. */
export function playModule<Methods extends string>(name: string, own = {}) {
  const played = playMethods<Methods>(modules[name]!, own);
  Object.assign(NativeModules, { [name]: played });
  return played;
}

/** Plays a module of Expo. Some exist only on one phone. */
export function playExpoModule<Methods extends string>(name: string, own = {}) {
  const { NativeModule, modules: played } = globalThis.expo;
  const module = expo[phone]![name];
  const emitter = new NativeModule<Record<string, (event: object) => void>>();
  const native = Object.assign(emitter, module && playMethods<Methods>(module, own));
  if (module) played[name] = native;
  return native;
}

/**
 * Native methods refuse arguments of another type than they declare, and Expo's refuse too many. Other modules refuse
 * any other number on Android.
 */
export function checkCalls<Native extends object>(name: string, native: Native): Native {
  const module = modules[name] ?? expo[phone]![name];
  if (!module) return native;
  return new Proxy(native, {
    get(target, key) {
      const method = Reflect.get(target, key) as unknown;
      const declared = module.methods.find((one) => one.name === key)?.typeAnnotation;
      if (!declared || typeof method !== 'function') return method;
      const { params = [] } = declared.typeAnnotation ?? declared;
      const call = `${name}.${String(key)}`;
      return (...values: unknown[]) => {
        const mismatches = params.flatMap(({ name: param, optional, typeAnnotation }, i) =>
          optional && values[i] === undefined
            ? []
            : findMismatches(values[i], typeAnnotation, `${call}: ${param}`, module),
        );
        const isCounted = module.isExpo ? values.length > params.length : phone === 'android';
        if (isCounted && values.length !== params.length)
          mismatches.push(`${call} takes ${params.length} arguments, not ${values.length}`);
        const [fault] = mismatches.map(reportFault);
        if (fault) throw fault;
        return (method as (...values: unknown[]) => unknown).apply(target, values);
      };
    },
  });
}
