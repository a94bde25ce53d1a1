module.exports = (api) => {
  const isBrowser = api.caller((caller) => caller?.platform === 'web');
  return {
    presets: [['babel-preset-expo', { worklets: false, reanimated: false }]],
    // A browser runs animations on its one thread and needs no second copy of their source.
    plugins: [['react-native-worklets/plugin', { omitNativeOnlyData: isBrowser }]],
    // Tests run as CommonJS, where a screen or a catalogue that is loaded on demand is required instead.
    env: { test: { plugins: ['@babel/plugin-transform-dynamic-import'] } },
  };
};
