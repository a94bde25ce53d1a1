type Calls = Record<string, (...args: never[]) => void>;

/** Telemetry is never a reason for a screen to fail: its calls swallow what goes wrong in them. */
export const quiet = <C extends Calls>(
  calls: C,
  onFailure?: (error: unknown, call: keyof C, args: unknown[]) => void,
): C =>
  Object.fromEntries(
    Object.entries(calls).map(([name, call]) => [
      name,
      (...args: never[]) => {
        try {
          call(...args);
        } catch (error) {
          onFailure?.(error, name, args);
        }
      },
    ]),
  ) as C;
