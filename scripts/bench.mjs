import { spawnSync } from 'node:child_process';

import { ensureBrowser, ensurePackages, ensureWebBuild, root } from './prepare.mjs';

await Promise.all([ensurePackages(), ensureBrowser()]);
await ensureWebBuild();
const bench = ['--import', 'tsx', 'e2e/bench.ts', ...process.argv.slice(2)];
process.exitCode = spawnSync('node', bench, { cwd: root, stdio: 'inherit' }).status ?? 1;
