import { useState } from 'react';

/** An action together with whether it is running: `const [save, isSaving] = useBusy(async () => …)`. */
export function useBusy<Args extends unknown[], Result>(action: (...args: Args) => Promise<Result>) {
  const [isBusy, setBusy] = useState(false);
  const run = async (...args: Args) => {
    setBusy(true);
    try {
      return await action(...args);
    } finally {
      setBusy(false);
    }
  };
  return [run, isBusy] as const;
}
