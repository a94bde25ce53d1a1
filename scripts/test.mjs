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
// Tests and roads mostly wait, for the app's own seconds: there is room for more of them than there are processors.
const abreast = 2 * Math.max(4, os.availableParallelism());
const tests = step(
  'Functions and screens, against the sandbox',
  'npx',
  ['jest', `--maxWorkers=${abreast / 2}`],
  { tells },
);
await Promise.all([
  step('Types, lint, layers and form', 'npm', ['run', '--silent', 'check']),
  step(
    'The main road and every screen, as Android and iOS run them',
    'npx',
    ['jest', '-c', 'jest.phones.js'],
    { tells },
  ),
  ensureWebBuild(),
]);
weighFirstScript();
const roads = fs.readdirSync(path.join(root, 'e2e')).filter((name) => name.endsWith('.e2e.ts'));
await step(
  'The main roads, walked in a browser',
  'node',
  ['--import', 'tsx', '--test', `--test-concurrency=${abreast}`, ...roads.map((name) => `e2e/${name}`)],
  { tells },
);
await tests;
