// Collects which types the native libraries declare for the props of their views and the methods of their modules.
const { existsSync, mkdirSync, readdirSync, readFileSync, writeFileSync } = require('node:fs');
const path = require('node:path');

const { FlowParser } = require('@react-native/codegen/lib/parsers/flow/parser');
const { TypeScriptParser } = require('@react-native/codegen/lib/parsers/typescript/parser');

const { dependencies } = require('../../package.json');

const folders = Object.keys(dependencies).flatMap((name) => {
  const folder = `${__dirname}/../../node_modules/${name}`;
  // Nobody else calls React Native's own modules.
  if (name === 'react-native') return `${folder}/src/private/specs_DEPRECATED/components`;
  if (!existsSync(`${folder}/package.json`)) return [];
  const { codegenConfig } = require(`${folder}/package.json`);
  return codegenConfig ? `${folder}/${codegenConfig.jsSrcsDir}` : [];
});
const files = folders.flatMap((folder) =>
  readdirSync(folder, { recursive: true })
    .filter((name) => /(\/|^)Native\w+\.[jt]s$|NativeComponent\.[jt]s$/.test(name))
    .map((name) => `${folder}/${name}`),
);

const views = {};
const modules = {};
for (const file of files) {
  const parser = file.endsWith('.js') ? new FlowParser() : new TypeScriptParser();
  for (const { components = {}, moduleName, spec, aliasMap } of Object.values(
    parser.parseFile(file).modules,
  )) {
    for (const name in components) views[name] = components[name].props;
    if (spec) modules[moduleName] = { ...spec, aliases: aliasMap };
  }
}

/** How native code calls what JavaScript has. A value of any other type isn't checked. */
const NATIVE_TYPES = {
  String: 'String',
  URL: 'String',
  Bool: 'Boolean',
  Boolean: 'Boolean',
  boolean: 'Boolean',
};
for (const name of ['Int', 'Long', 'Float', 'Double', 'CGFloat', 'int', 'float'])
  NATIVE_TYPES[name] = 'Number';

// React Native's basic views declare their types in the code for Android.
const android = `${__dirname}/../../node_modules/react-native/ReactAndroid/src/main/java/com/facebook/react`;
for (const [view, manager] of Object.entries({
  View: 'view/ReactViewManager',
  Text: 'text/ReactTextViewManager',
  Image: 'image/ReactImageManager',
  TextInput: 'textinput/ReactTextInputManager',
  RCTScrollView: 'scroll/ReactScrollViewManager',
})) {
  const files = [`${android}/uimanager/BaseViewManager.java`, `${android}/views/${manager}.kt`];
  const source = files.map((file) => readFileSync(file, 'utf8')).join('');
  // Such as: @ReactProp(name = ViewProps.OPACITY) public void setOpacity(@NonNull T view, float opacity)
  const props = source.matchAll(
    /@ReactProp\(\s*name = (?:ViewProps\.|")(\w+)(?:(?!customType)[^)])*\)[^,]*,\s*(?:@Nullable |\w+: )?(\w+)/g,
  );
  views[view] = Array.from(props, ([, name, type]) => ({
    // A constant, such as FONT_SIZE, has the name of the prop.
    name: /[a-z]/.test(name) ? name : name.toLowerCase().replace(/_./g, ([, letter]) => letter.toUpperCase()),
    typeAnnotation: { type: NATIVE_TYPES[type] ?? 'Any' },
  })).filter(({ name }) => name !== 'decelerationRate' && name !== 'fontWeight'); // these are converted before
}

// Expo's modules declare theirs in the code for each phone.
const expo = { android: {}, ios: {} };
function readExpoModules(folder, phone) {
  const sources = readdirSync(folder, { recursive: true })
    .filter((name) => /\.(kt|swift)$/.test(name))
    .map((name) => readFileSync(`${folder}/${name}`, 'utf8'));
  const records = sources
    .flatMap((source) => source.split(/\b(?:class|struct) /).slice(1))
    .filter((record) => record.includes('@Field'));
  const recordNames = records.map((record) => /^\w+/.exec(record)[0]);
  const declare = ([, name, declared]) => {
    const type = declared.replace('?', '');
    const typeAnnotation = recordNames.includes(type)
      ? { type: 'TypeAlias', name: type }
      : { type: NATIVE_TYPES[type] ?? 'Any' };
    return {
      name,
      typeAnnotation: type === declared ? typeAnnotation : { type: 'Nullable', typeAnnotation },
    };
  };

  const aliases = {};
  records.forEach((record, index) => {
    // Such as: @Field var accuracy: Int = 3
    const fields = record.matchAll(/@Field\s+(?:@.*\s+)*va[lr] (\w+): ([^\s,]+)/g);
    const properties = Array.from(fields, (field) => ({ ...declare(field), optional: true }));
    aliases[recordNames[index]] = { type: 'Object', properties };
  });
  for (const source of sources) {
    const [, moduleName] = /\b(?:Name\(|moduleName = |MODULE_NAME = )"(\w+)"/.exec(source) ?? [];
    // Such as: AsyncFunction("getStringAsync") { options: GetStringOptions ->
    const methods = Array.from(
      source.matchAll(/(Async)?Function\S*\("(\w+)"[^{\n]*\{(.*)/g),
      ([, isAsync, name, start]) => {
        const params = start.split(/->| in$/)[0].matchAll(/(\w+): (?!Promise)([^\s,)]+)/g);
        const returnTypeAnnotation = { type: isAsync ? 'Promise' : 'Any' };
        return { name, typeAnnotation: { params: Array.from(params, declare), returnTypeAnnotation } };
      },
    );
    if (moduleName && methods.length)
      expo[phone][moduleName] = { methods, eventEmitters: [], aliases, isExpo: true };
  }
}
for (const name of Object.keys(dependencies).filter((one) => one.startsWith('expo-')))
  for (const phone in expo) {
    const folder = `${__dirname}/../../node_modules/${name}/${phone}`;
    if (existsSync(folder)) readExpoModules(folder, phone);
  }

// Jest would compare a global with each file that it has compiled, so the tests read the types from here.
const cache = path.join(__dirname, '../../node_modules/.cache');
mkdirSync(cache, { recursive: true });
writeFileSync(path.join(cache, 'nativeTypes.json'), JSON.stringify({ views, modules, expo }));
