const { configure, getConfig } = require('@testing-library/dom');

const { getElementError } = getConfig();
configure({
  // Screens are tested against a real back end, and a busy machine takes its time.
  asyncUtilTimeout: 15_000,
  // Who waits looks many times, and only the last failure is read: only that puts the page in words.
  getElementError: (text, container) =>
    getConfig()._disableExpensiveErrorDiagnostics
      ? Object.defineProperties(new Error(), {
          name: { value: 'TestingLibraryElementError' },
          message: { get: () => getElementError(text, container).message, configurable: true },
        })
      : getElementError(text, container),
});
