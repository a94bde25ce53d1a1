module.exports = {
  presets: ['babel-preset-expo'],
  // Tests run as CommonJS, where a screen or a catalogue that is loaded on demand is required instead.
  env: { test: { plugins: ['@babel/plugin-transform-dynamic-import'] } },
};
