const { TestEnvironment } = require('jest-environment-jsdom');

// A worker goes as soon as it has nothing left to do. Jest has no patience with one that tidies its memory first.
if (process.send) process.once('exit', () => process.exit());

/**
 * A page that can reach a server, as long as jsdom has no fetch: Node's needs Node's own classes around it. The jsdom that
 * package.json asks for saves a fifth of the tests' work, and can go once jest-expo comes with Jest 30, which has it.
 */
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
