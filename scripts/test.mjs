import fs from 'node:fs';
import os from 'node:os';
import path from 'node:path';

import { ensureBrowser, ensurePackages, ensureWebBuild, root, step, weighFirstScript } from './prepare.mjs';

/** The counts with which jest and Node's runner close. */
const tells =
  /^(Test Suites|Tests|Snapshots|Time): |^[#ℹ] (tests|suites|pass|fail|cancelled|skipped|todo|duration_ms) /;

console.log('Checks everything, which takes some minutes.');
await ensurePackages();
ensureBrowser();
// These two keep all processors busy. What comes after them mostly waits, for the app's own seconds.
await Promise.all([
  step('Types, lint, layers and form', 'npm', ['run', '--silent', 'check']),
  ensureWebBuild(),
]);
weighFirstScript();
const abreast = Math.max(4, os.availableParallelism());
await Promise.all([
  step('Functions and screens, against the sandbox', 'npx', ['jest', `--maxWorkers=${abreast}`], { tells }),
  step('The main road and every screen, as phones run them', 'npx', ['jest', '-c', 'jest.phones.js'], {
    tells,
  }),
]);
const roads = fs.readdirSync(path.join(root, 'e2e')).filter((name) => name.endsWith('.e2e.ts'));
await step(
  'The main roads, walked in a browser',
  'node',
  ['--import', 'tsx', '--test', `--test-concurrency=${1.5 * abreast}`, ...roads.map((name) => `e2e/${name}`)],
  { tells },
);
