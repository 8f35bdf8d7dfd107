/**
 * Reports an error as uncaught, on the console and to the page's "error" listeners, without stopping the caller: one faulty
 * hook or timer must not cost the rest of the frame.
 */
export function reportUncaught(error: unknown): void {
  queueMicrotask(() => {
    throw error;
  });
}

/**
 * Shows each uncaught error of the game's code, also of its promises, in an alert box, once. Errors of a host's scripts and
 * the plain values with which ads reject are only logged.
 */
export function alertErrors(): void {
  const shown = new Set<string>();
  const show = (error: unknown) => {
    if (!(error instanceof Error) || shown.has(error.message)) return;
    shown.add(error.message);
    alert(error.message);
  };
  addEventListener('error', ({ error }) => show(error));
  addEventListener('unhandledrejection', ({ reason }) => show(reason));
}
