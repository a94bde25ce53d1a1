const INTERVAL = 600_000;

let pending: ReturnType<typeof setTimeout> | undefined;

/** One for the whole app: a second scanner screen takes it over from the first. */
export const parkingRefresh = {
  arm(refresh: () => void) {
    clearTimeout(pending);
    pending = setTimeout(refresh, INTERVAL);
  },
  cancel: () => clearTimeout(pending),
};
