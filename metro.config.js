const fs = require('node:fs');
const path = require('node:path');

const { getDefaultConfig } = require('expo/metro-config');

const gestureMotion = path.join(__dirname, 'src/platform/gestureMotion.ts');

/**
 * What the packages would bring to a browser for nothing: [from whom, what, what instead; nothing when left out]. Phones get
 * them whole: there some come in older builds, which need what these leave out.
 */
const slimmer = [
  // The client only reads and prints documents. This package does that in a twentieth of the size.
  [/./, /^graphql$/, '@0no-co/graphql.web'],
  // Gestures ask for all of the animations, so none could be left out.
  [/react-native-gesture-handler/, /^react-native-reanimated$/, gestureMotion],
  // Their older way to work in a browser, which nobody turns on.
  [/react-native-gesture-handler/, /\/web_hammer\//],
  // Its list would be in the first script. Who needs one makes it with `createAnimatedComponent`.
  [/react-native-reanimated/, /^\.\/component\/FlatList$/],
  // For streams, which nothing here turns into events.
  [/rxjs/, /^tslib$/],
  // Ways to come and go that nothing here uses.
  [/react-native-reanimated/, /\/animation\/(Bounce|Flip|Lightspeed|Pinwheel|Roll|Rotate|Stretch)\.web$/],
];

/** These builds export under other names than they use inside: only so does the bundler see what nobody imports. */
const packed = {
  immer: 'immer/dist/immer.production.mjs',
  'react-redux': 'react-redux/dist/react-redux.browser.mjs',
};

module.exports = (async () => {
  const { cutFonts } = await import('./scripts/fonts.mjs');
  await cutFonts();
  const config = getDefaultConfig(__dirname);
  // The app's settings are built into a module, which would otherwise come from the cache with the old ones.
  config.cacheVersion = fs.readFileSync('app.json', 'utf8');
  config.resolver.assetExts.push('woff2');
  config.resolver.unstable_conditionsByPlatform.web.push('es2015');
  config.resolver.resolveRequest = (context, name, platform) => {
    if (platform !== 'web') return context.resolveRequest(context, name, platform);
    if (!context.dev && packed[name])
      return { type: 'sourceFile', filePath: path.join(__dirname, 'node_modules', packed[name]) };
    const found = slimmer.find(([from, what]) => from.test(context.originModulePath) && what.test(name));
    if (found?.length === 2) return { type: 'empty' };
    return context.resolveRequest(context, found?.[2] ?? name, platform);
  };
  return config;
})();
