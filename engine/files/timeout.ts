/** Fails when an answer takes so long that it will hardly come any more: nothing may wait for a file for ever. */
export function withTimeout<Kind>(answer: Promise<Kind>): Promise<Kind> {
  return new Promise((resolve, reject) => {
    const timer = setTimeout(() => reject(new Error('There is no answer.')), TIMEOUT);
    answer.then(resolve, reject).finally(() => clearTimeout(timer));
  });
}

const TIMEOUT = 15_000;
