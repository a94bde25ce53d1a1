const { TestEnvironment } = require('jest-environment-jsdom');

// A worker goes as soon as it has nothing left to do. Jest has no patience with one that tidies its memory first.
if (process.send) process.once('exit', () => process.exit());

/** A page that can reach a server: jsdom has no fetch, and Node's needs Node's own classes around it. */
module.exports = class extends TestEnvironment {
  async setup() {
    await super.setup();
    Object.assign(this.global, {
      Uint8Array,
      fetch,
      Headers,
      Request,
      Response,
      AbortController,
      AbortSignal,
      TextEncoder,
      TextDecoder,
      structuredClone,
      ReadableStream,
      WritableStream,
      TransformStream,
    });
  }
};
