/**
 * Apollo imports its own `__DEV__`. The packer knows only the global one, and leaves out what that guards. Can go once
 * imported constants do the same.
 */
const globalDev = () => ({
  visitor: {
    ImportSpecifier(path) {
      if (path.node.local.name !== '__DEV__') return;
      path.scope.removeBinding('__DEV__');
      path.remove();
    },
  },
});

module.exports = (api) => {
  const isBrowser = api.caller((caller) => caller?.platform === 'web');
  return {
    presets: [['babel-preset-expo', { worklets: false, reanimated: false }]],
    // A browser runs animations on its one thread and needs no second copy of their source. The preset can bring
    // the plugin again once it hands options on.
    plugins: [globalDev, ['react-native-worklets/plugin', { omitNativeOnlyData: isBrowser }]],
    // Tests run as CommonJS, where a screen or a catalogue that is loaded on demand is required instead.
    env: { test: { plugins: ['@babel/plugin-transform-dynamic-import'] } },
  };
};
