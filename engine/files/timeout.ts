/** Rejects when a promise has not settled within `timeout` ms. For calls to a host, the SDK has `core/timeouts.ts`. */
export function withTimeout<Kind>(promise: Promise<Kind>, timeout = DEFAULT_TIMEOUT_MS): Promise<Kind> {
  return new Promise((resolve, reject) => {
    const timer = setTimeout(() => reject(new Error('The request has timed out.')), timeout);
    promise.then(resolve, reject).finally(() => clearTimeout(timer));
  });
}

const DEFAULT_TIMEOUT_MS = 15_000;
