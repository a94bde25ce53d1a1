import fs from 'node:fs';
import os from 'node:os';
import path from 'node:path';

import { ensureBrowser, ensurePackages, ensureWebBuild, root, step, weighFirstScript } from './prepare.mjs';

/** The counts with which jest and Node's runner close, and what they say of a road that was walked twice. */
const tells =
  /^(Test Suites|Tests|Snapshots|Time): |^[#ℹ] (tests|suites|pass|fail|cancelled|skipped|todo|duration_ms) |walked again/;

console.log('Checks everything, which takes some minutes.');
ensurePackages();
ensureBrowser();
step('Types, lint, layers and form', 'npm', ['run', '--silent', 'check']);
step('Functions and screens, against the sandbox', 'npx', ['jest'], { tells });
step('The main road and every screen, as Android and iOS run them', 'npx', ['jest', '-c', 'jest.phones.js'], {
  tells,
});
ensureWebBuild();
weighFirstScript();
// They mostly wait, for the app's own seconds.
const abreast = Math.max(4, os.availableParallelism());
const roads = fs.readdirSync(path.join(root, 'e2e')).filter((name) => name.endsWith('.e2e.ts'));
step(
  'The main roads, walked in a browser',
  'node',
  ['--import', 'tsx', '--test', `--test-concurrency=${abreast}`, ...roads.map((name) => `e2e/${name}`)],
  { tells },
);
