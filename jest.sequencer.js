const { default: Sequencer } = require('@jest/test-sequencer');

const isWide = ({ path }) => /screens.[^/\\]+$/.test(path);

/** Jest begins with the largest files. These are small and take long, since they pay for whatever can be paid. */
module.exports = class extends Sequencer {
  sort(tests) {
    return super.sort(tests).sort((one, other) => isWide(other) - isWide(one));
  }
};
