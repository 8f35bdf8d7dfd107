/* Runs in a page of the web root before the page's own code, and puts the chosen runtime on it. */
import { choiceIn, type RuntimeChoice } from './choice';
import type { AdTerms, Device } from './device';
import { drawOverlay } from './overlay';
import { PROFILES } from './profiles';
import { Session } from './session';

type HallWindow = { hallAct?(action: string, args: unknown[]): Promise<unknown> };

/** The terms of ads on a page that was opened outside the hall's phone. */
const USUAL_TERMS: AdTerms = { adEnding: 'rewarded', adLength: 3000, adDelay: 10_000 };

/** Everything that hides the game: full-screen ads, and the phone's home screen. */
const covers = new Set<unknown>();

const device: Device = {
  get width() {
    return innerWidth;
  },
  get height() {
    return innerHeight;
  },
  imageServer: `${location.origin}/server/images`,
  report: (name, args) => void askHall(name, JSON.parse(JSON.stringify(args, withoutSecrets))),
  adTerms: async () => ((await askHall('adTerms', [])) as AdTerms | undefined) ?? USUAL_TERMS,
  draw: (view) => {
    const erase = drawOverlay(view);
    if (view.kind === 'video' || view.kind === 'interstitial') covers.add(view);
    return () => {
      covers.delete(view);
      erase();
    };
  },
  leave: () => void askHall('goBack', []),
};

const chosen = choiceIn(document.cookie);
if (chosen) install(chosen);

function install(choice: RuntimeChoice): void {
  const session = new Session(choice, device);
  const { globals, userAgent = '' } = PROFILES[choice.host](session);
  const name = `${navigator.userAgent} ${userAgent}`;
  Object.defineProperty(navigator, 'userAgent', { get: () => name, configurable: true });
  Object.assign(window, globals, {
    /** The hall's button that sends the app to the background calls it. */
    Tamber_cpp_Calljs_setMusic: (isShown: unknown) => {
      covers[isShown ? 'delete' : 'add']('background');
      session.emit(isShown ? 'show' : 'hide', session.launch);
    },
  });
  holdFramesWhileCovered();
}

/** Gives the game no frames while it is covered. These hosts don't tell a game to pause. */
function holdFramesWhileCovered(): void {
  const request = window.requestAnimationFrame.bind(window);
  window.requestAnimationFrame = (callback) =>
    request((time) => (covers.size ? requestAnimationFrame(callback) : callback(time)));
}

function askHall(action: string, args: unknown[]): Promise<unknown> | undefined {
  const act = (window as HallWindow).hallAct ?? (window.parent as HallWindow).hallAct;
  return act?.(action, args);
}

function withoutSecrets(key: string, value: unknown): unknown {
  return ['code', 'cd', 'se', 'op', 'ufo'].includes(key) ? '…' : value; // login codes, session key, user data
}
