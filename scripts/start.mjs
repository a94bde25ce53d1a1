import { spawn } from 'node:child_process';

import { ensurePackages, ensureWebBuild, root, webBuild } from './prepare.mjs';

await ensurePackages();
await ensureWebBuild();
// One process group: Ctrl-C reaches the server too, which closes by itself.
const args = ['--import', 'tsx', 'sandbox/server.ts', '--app', webBuild, ...process.argv.slice(2)];
const server = spawn('node', args, { cwd: root, stdio: 'inherit' });
for (const signal of ['SIGINT', 'SIGTERM']) process.on(signal, () => server.kill(signal));
server.on('exit', (code) => process.exit(code ?? 0));
