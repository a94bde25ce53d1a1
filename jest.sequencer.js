const { default: Sequencer } = require('@jest/test-sequencer');

const isWide = ({ path }) => /screens.[^/\\]+$/.test(path);

/** Jest starts with the largest files. These are small but slow, because they try every payment. */
module.exports = class extends Sequencer {
  sort(tests) {
    return super.sort(tests).sort((one, other) => isWide(other) - isWide(one));
  }
};
