import { ensureBrowser, ensurePackages, ensureWebBuild, run } from './prepare.mjs';

ensurePackages();
ensureBrowser();
ensureWebBuild();
run('node', ['--import', 'tsx', 'e2e/bench.ts', ...process.argv.slice(2)]);
