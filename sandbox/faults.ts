import type { ServerResponse } from 'node:http';
import { setTimeout as sleep } from 'node:timers/promises';

import type { ExecutionResult } from 'graphql';
import type { Plugin } from 'graphql-yoga';

import { type ErrorCode, languageOf, Refusal } from './errors';
import { errorTexts } from './texts';

export type FaultKind = 'delay' | 'timeout' | 'lost' | 'cut' | 'error' | 'empty';

export interface Fault {
  operation: string;
  /**
   * delay: answers later. timeout: never answers and does nothing. cut: hangs up and does nothing.
   * lost: does it, then hangs up. error: refuses. empty: answers without data.
   */
  kind: FaultKind;
  ms?: number;
  code?: string;
  times?: number;
}

export interface ServerContext {
  res: ServerResponse;
}

/** Each fault waits for the next calls of its operation; "*" takes whatever comes first. */
export class Faults {
  waiting: Fault[] = [];

  add(fault: Fault) {
    this.waiting.push({ times: 1, ...fault });
  }

  take(operation: string): Fault | undefined {
    const fault = this.waiting.find((waiting) => ['*', operation].includes(waiting.operation));
    if (fault && !--fault.times!) this.waiting.splice(this.waiting.indexOf(fault), 1);
    return fault;
  }
}

const wait = (ms: number) => sleep(ms, undefined, { ref: false });

const callerOf = ({ headers, url }: Request) =>
  [languageOf(headers.get('accept-language')), new URL(url).origin] as const;

/** An error entry as the service sends it: its members stand on the entry itself. */
function refusalEntry(code: string, request: Request) {
  const known = (code in errorTexts ? code : 'SERVER') as ErrorCode;
  return { ...new Refusal(known).members(...callerOf(request)), errCode: code };
}

export const faultPlugin = (faults: Faults): Plugin<object, ServerContext> => {
  const lost = new WeakSet<Request>();
  return {
    async onParams({ params, request, setResult, context }) {
      const name = params.operationName ?? /(?:query|mutation)\s+(\w+)/.exec(params.query ?? '')?.[1] ?? '';
      const fault = faults.take(name);
      if (!fault) return;
      const { res } = context;
      if (fault.kind === 'delay') await wait(fault.ms ?? 3000);
      if (fault.kind === 'lost') lost.add(request);
      if (fault.kind === 'empty') setResult({ data: null });
      if (fault.kind === 'error') {
        const entry = refusalEntry(fault.code ?? 'SERVER', request);
        setResult({ errors: [entry as never], data: null });
      }
      if (fault.kind === 'cut' || fault.kind === 'timeout') {
        if (fault.kind === 'timeout') await wait(fault.ms ?? 60_000);
        res.destroy();
        setResult({ data: null });
      }
    },
    onResultProcess({ request, serverContext }) {
      if (lost.has(request)) (serverContext as unknown as ServerContext).res.destroy();
    },
  };
};

/** What has a name is done once, however often it arrives; each time it gets the same answer. */
export function onlyOnce(): Plugin {
  const answers = new Map<string, Promise<ExecutionResult>>();
  return {
    onExecute({ args, executeFn, setExecuteFn }) {
      const key = args.contextValue.request.headers.get('idempotency-key');
      if (!key) return;
      setExecuteFn(() => {
        const answer = answers.get(key) ?? Promise.resolve(executeFn(args) as ExecutionResult);
        answers.set(key, answer);
        // What was refused may be asked for again.
        void answer.then(({ errors }) => errors && answers.delete(key));
        return answer;
      });
    },
  };
}

/** Puts what a refusal says on its entry, in the caller's language, and keeps other errors' inner words back. */
export const flatErrors: Plugin = {
  onResultProcess({ result, request }) {
    const results = Array.isArray(result) ? result : [result];
    for (const one of results) {
      if (!('errors' in one) || !one.errors) continue;
      const errors = one.errors.map((error) => {
        const refusal = error.originalError instanceof Refusal ? error.originalError : error;
        const { extensions, ...entry } = (error.toJSON?.() ?? error) as unknown as Record<string, unknown>;
        return refusal instanceof Refusal
          ? { ...entry, ...refusal.members(...callerOf(request)) }
          : { ...entry, extensions };
      });
      one.stringify = (answer) => JSON.stringify({ ...answer, errors });
    }
  },
};
