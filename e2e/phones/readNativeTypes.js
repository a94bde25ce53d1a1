// Collects which types the native libraries declare for the props of their views and the methods of their modules.
const { existsSync, mkdirSync, readdirSync, writeFileSync } = require('node:fs');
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

// Jest would compare a global with each file that it has compiled, so the tests read the types from here.
const cache = path.join(__dirname, '../../node_modules/.cache');
mkdirSync(cache, { recursive: true });
writeFileSync(path.join(cache, 'nativeTypes.json'), JSON.stringify({ views, modules }));
