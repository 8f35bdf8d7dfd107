/** Rejects when a promise hasn't settled within `ms`: nothing may wait for ever. */
export function withTimeout<Kind>(promise: Promise<Kind>, timeout = DEFAULT_TIMEOUT_MS): Promise<Kind> {
  return new Promise((resolve, reject) => {
    const timer = setTimeout(() => reject(new Error('The request has timed out.')), timeout);
    promise.then(resolve, reject).finally(() => clearTimeout(timer));
  });
}

const DEFAULT_TIMEOUT_MS = 15_000;
