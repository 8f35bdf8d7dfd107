import type { Tells } from '#sdk';
import { ignore } from '../common';

/*
 * A host may hand out the same ad object again and again. So each handler is kept in a field of its object, and the
 * handlers of an earlier request are taken off before the next one.
 */

type Event = keyof typeof FIELDS;
type Kept = Partial<Record<(typeof FIELDS)[Event], unknown>>;

export function listen<Name extends Event, Answer>(
  ad: Tells<Name, Answer>,
  event: Name,
  handler: (answer: Answer) => void,
): void {
  (ad as Kept)[FIELDS[event]] = handler;
  ad[`on${event}`](handler);
}

export function stopListening(ad: object): void {
  for (const event of Object.keys(FIELDS) as Event[]) {
    const handler = (ad as Kept)[FIELDS[event]];
    if (handler) (ad as Tells<Event>)[`off${event}`](handler as () => void);
    (ad as Kept)[FIELDS[event]] = undefined;
  }
}

/**
 * Removes the handlers of an ad and loads it again. Failures go to the error handler, whatever the call itself returns.
 */
export function loadAnew(ad: { load(): unknown }): void {
  stopListening(ad);
  Promise.resolve(ad.load()).catch(ignore);
}

const FIELDS = { Load: 'loadCb', Error: 'errCb', Close: 'closeCb' } as const;
