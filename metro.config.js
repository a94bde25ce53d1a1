const { getDefaultConfig } = require('expo/metro-config');

module.exports = (async () => {
  const { cutFonts } = await import('./scripts/fonts.mjs');
  await cutFonts();
  return getDefaultConfig(__dirname);
})();
