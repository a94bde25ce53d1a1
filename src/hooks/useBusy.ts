import { useState } from 'react';

/** An action together with whether it is running: `const [save, isSaving] = useBusy(async () => …)`. */
export function useBusy<Args extends unknown[], Result>(action: (...args: Args) => Promise<Result>) {
  const [running, setRunning] = useState(0);
  const run = async (...args: Args) => {
    setRunning((many) => many + 1);
    try {
      return await action(...args);
    } finally {
      setRunning((many) => many - 1);
    }
  };
  return [run, running > 0] as const;
}
