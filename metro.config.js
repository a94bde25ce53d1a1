const fs = require('node:fs');

const { getDefaultConfig } = require('expo/metro-config');

module.exports = (async () => {
  const { cutFonts } = await import('./scripts/fonts.mjs');
  await cutFonts();
  const config = getDefaultConfig(__dirname);
  // The app's settings are built into a module, which would otherwise come from the cache with the old ones.
  config.cacheVersion = fs.readFileSync('app.json', 'utf8');
  config.resolver.assetExts.push('woff2');
  return config;
})();
