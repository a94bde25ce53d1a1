/* What the app promises in figures, measured on the built app: medians of five runs. */
import { type CDPSession } from 'playwright-core';

import { openPhone, type Phone, signIn } from './phone';

const RUNS = 5;
const SLOW_4G = { offline: false, latency: 150, downloadThroughput: 200_000, uploadThroughput: 94_000 };
const FAST = { offline: false, latency: 0, downloadThroughput: -1, uploadThroughput: -1 };

const median = (values: number[]) => [...values].sort((a, b) => a - b)[values.length >> 1] ?? NaN;

async function slow(cdp: CDPSession, network = FAST, processor = 4) {
  await cdp.send('Network.enable');
  await cdp.send('Network.emulateNetworkConditions', network);
  await cdp.send('Emulation.setCPUThrottlingRate', { rate: processor });
}

async function repeat(run: (phone: Phone, cdp: CDPSession) => Promise<number>, signedIn = false) {
  const values: number[] = [];
  for (let i = 0; i < RUNS; i++) {
    const phone = await openPhone({ path: signedIn ? '/app' : '/probe' });
    const cdp = await phone.context.newCDPSession(phone.page);
    if (signedIn) {
      await signIn(phone, '01');
      await phone.page.getByRole('tab', { name: 'Cuenta' }).waitFor();
    }
    values.push(await run(phone, cdp));
    await phone.close();
  }
  return median(values);
}

const firstControl = (network: typeof FAST) => async (phone: Phone, cdp: CDPSession) => {
  await slow(cdp, network);
  const start = Date.now();
  await phone.page.goto(`${phone.sandbox.url}/app`, { waitUntil: 'commit' });
  await phone.page.getByRole('button', { name: 'Continuar con mi celular' }).waitFor();
  return Date.now() - start;
};

async function firstScript(phone: Phone, cdp: CDPSession) {
  let bytes = 0;
  const scripts = new Set<string>();
  await cdp.send('Network.enable');
  cdp.on('Network.responseReceived', ({ requestId, type }) => type === 'Script' && scripts.add(requestId));
  cdp.on('Network.loadingFinished', ({ requestId, encodedDataLength }) => {
    if (scripts.has(requestId)) bytes += encodedDataLength;
  });
  await phone.page.goto(`${phone.sandbox.url}/app`, { waitUntil: 'commit' });
  await phone.page.getByRole('button', { name: 'Continuar con mi celular' }).waitFor();
  return bytes / 1000;
}

/** From the tap until the frame after the next one, when its effect is painted. */
const tapToPaint = (phone: Phone, name: string) =>
  phone.page.getByRole('tab', { name }).evaluate(
    (tab) =>
      new Promise<number>((resolve) => {
        const start = performance.now();
        (tab as HTMLElement).click();
        requestAnimationFrame(() => requestAnimationFrame(() => resolve(performance.now() - start)));
      }),
  );

async function tabs(phone: Phone, cdp: CDPSession) {
  await slow(cdp);
  const taps: number[] = [];
  for (const name of ['Billetera', 'Cuenta', 'Ayuda', 'Billetera', 'Cuenta'])
    taps.push(await tapToPaint(phone, name));
  return Math.max(...taps);
}

const measures: [string, number, string, () => Promise<number>][] = [
  ['start to first useful control, processor slowed 4 times', 2000, 'ms', () => repeat(firstControl(FAST))],
  ['first visit on slow 4G as well', 3000, 'ms', () => repeat(firstControl(SLOW_4G))],
  ['script before the first screen, compressed', 300, 'kB', () => repeat(firstScript)],
  ['slowest tap on a tab to paint, processor slowed 4 times', 200, 'ms', () => repeat(tabs, true)],
];

let missed = 0;
for (const [name, limit, unit, measure] of measures) {
  const value = Math.round(await measure());
  if (value > limit) missed++;
  console.log(
    `${value <= limit ? 'ok  ' : 'over'} ${String(value).padStart(5)} ${unit} (at most ${limit})  ${name}`,
  );
}
console.log(missed ? `${missed} of ${measures.length} over their limit` : 'All within their limits');
