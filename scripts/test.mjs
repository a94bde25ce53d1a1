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
// These keep all processors busy. What comes after them mostly waits, for the app's own seconds.
await Promise.all([
  step('Types, lint, layers and form', 'npm', ['run', '--silent', 'check']),
  ensureWebBuild().then(weighFirstScript),
  jest('The main road and every screen, as phones run them', '-c', 'jest.phones.js'),
  // Translates for all that follow what each of them would translate again, were they to begin at once.
  jest('Functions and parts', '--maxWorkers=1', '--testPathIgnorePatterns=src/screens'),
]);
await Promise.all([
  jest('Screens, against the sandbox', `--maxWorkers=${abreast}`, 'src/screens'),
  step(
    'The main roads, walked in a browser',
    'node',
    ['--import', 'tsx', '--test', `--test-concurrency=${abreast}`, ...roads],
    { tells },
  ),
]);
