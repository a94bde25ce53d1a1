import fs from 'node:fs';
import path from 'node:path';

import { ensureBrowser, ensurePackages, ensureWebBuild, root, run } from './prepare.mjs';

ensurePackages();
ensureBrowser();
run('npm', ['run', '--silent', 'check']);
run('npx', ['jest']);
ensureWebBuild();
const roads = fs.readdirSync(path.join(root, 'e2e')).filter((name) => name.endsWith('.e2e.ts'));
run('node', ['--import', 'tsx', '--test', '--test-concurrency=4', ...roads.map((name) => `e2e/${name}`)]);
