const { vendors } = require('./scripts/vendors.cjs');

const systems = ['android', 'ios'];

/** Leaves out the native code that the app doesn't need. */
const settings = ({ packages, isUsed, phones = systems }) => {
  const unused = systems.filter((system) => !isUsed || !phones.includes(system));
  return packages.map((name) => [name, { platforms: Object.fromEntries(unused.map((one) => [one, null])) }]);
};

module.exports = { dependencies: Object.fromEntries(vendors.flatMap(settings)) };
