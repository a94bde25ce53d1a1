import fs from 'node:fs';
import os from 'node:os';
import path from 'node:path';

import { ensureBrowser, ensurePackages, ensureWebBuild, root, step, weighFirstScript } from './prepare.mjs';

/** The counts with which jest and Node's runner close. */
const tells =
  /^(Test Suites|Tests|Snapshots|Time): |^[#ℹ] (tests|suites|pass|fail|cancelled|skipped|todo|duration_ms) /;

const jest = (what, ...args) => step(what, 'npx', ['jest', ...args], { tells });
const roads = fs
  .readdirSync(path.join(root, 'e2e'))
  .filter((name) => name.endsWith('.e2e.ts'))
  .map((name) => `e2e/${name}`);
const abreast = Math.max(4, os.availableParallelism());

console.log('Checks everything, which takes some minutes.');
await Promise.all([ensurePackages(), ensureBrowser()]);
await Promise.all([
  jest('The main road and every screen, as phones run them', '-c', 'jest.phones.js'),
  step('Types, lint, layers and form', 'npm', ['run', '--silent', 'check']),
  ensureWebBuild().then(weighFirstScript),
  // The first translates the app for the second, where each of many workers would do it for itself.
  jest('Functions and parts', '--maxWorkers=1', '--testPathIgnorePatterns=src/screens').then(() =>
    jest('Screens, against the sandbox', `--maxWorkers=${abreast}`, 'src/screens'),
  ),
]);
// They wait for the app's own seconds, and what a driver sees in time is seen on a machine that has time for it.
await step(
  'The main roads, walked in a browser',
  'node',
  ['--import', 'tsx', '--test', `--test-concurrency=${abreast}`, ...roads],
  { tells },
);
