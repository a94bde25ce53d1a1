const { configure, getConfig } = require('@testing-library/dom');

const { getElementError } = getConfig();
configure({
  // Screens are tested against a real back end, and a busy machine takes its time.
  asyncUtilTimeout: 15_000,
  // While a test waits, its query fails many times. The page is only printed for the error that is read.
  getElementError: (text, container) =>
    getConfig()._disableExpensiveErrorDiagnostics
      ? Object.defineProperties(new Error(), {
          name: { value: 'TestingLibraryElementError' },
          message: { get: () => getElementError(text, container).message, configurable: true },
        })
      : getElementError(text, container),
});
