const { configure } = require('@testing-library/dom');

// Screens are tested against a real back end, and a busy machine takes its time.
configure({ asyncUtilTimeout: 15_000 });
