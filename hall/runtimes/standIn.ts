import type { RuntimeChoice } from './choice';
import type { AdTerms, Device, View } from './device';
import { PROFILES } from './profiles';
import { Session } from './session';

/**
 * A runtime for a unit test, on a phone that only keeps lists. It answers on `setTimeout`, so fake timers drive it.
 *
 *     const { globals, userAgent, calls } = standIn({ host: 'wx', faults: { login: 'silent' } });
 */
export function standIn(choice: RuntimeChoice) {
  const calls: { name: string; args: unknown[] }[] = [];
  const views = new Set<View>();
  const terms: AdTerms = { adEnding: 'rewarded', adLength: 1000, adDelay: 10_000 };
  const device: Device = {
    width: 360,
    height: 780,
    imageServer: 'https://images.example',
    report: (name, args) => calls.push({ name, args }),
    adTerms: async () => terms,
    draw: (view) => {
      views.add(view);
      return () => views.delete(view);
    },
    leave: () => {},
  };
  const session = new Session(choice, device);
  const { globals, userAgent = '' } = PROFILES[choice.host](session);
  return { globals, userAgent: `Android ${userAgent}`, session, calls, views, terms };
}
