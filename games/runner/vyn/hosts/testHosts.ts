import { afterEach, beforeEach, vi } from 'vitest';
import { type Box, FRAME, files, fingers, type Label, sound, stage, step } from '#engine';
import * as VynCurrency from '../currency';
import { AD, adapters, type EmType, System } from '../platform';
import * as VynScene from '../scene';

/* For tests: a game of empty screens, and ad objects that answer only when they are told to. */

export const music = { isOn: true };

class Screen extends VynScene.SceneBase {}

const SCREENS = { Home: Screen, Shop: Screen, Run: Screen, Pause: Screen };

beforeEach(() => {
  vi.useFakeTimers({ toFake: ['Date', 'setTimeout'] });
  vi.spyOn(console, 'log').mockReturnValue();
  vi.spyOn(files, 'bytes').mockResolvedValue(null);
  vi.spyOn(console, 'warn').mockReturnValue();
  vi.spyOn(sound, 'play').mockReturnValue(null);
  vi.spyOn(sound, 'playMusic').mockImplementation(() => {
    music.isOn = true;
    return null;
  });
  vi.spyOn(sound, 'stopMusic').mockImplementation(() => Object.assign(music, { isOn: false }));
  for (const name of Object.keys(SCREENS)) files.put(`Views/${name}.json`, {});
  stage.fit(576, 360, 640, 2);
  new VynScene.Init({ sceneScript: SCREENS });
  const nowhere = { appearScene: [] };
  new VynCurrency.Init({
    Gold: nowhere,
    Diamond: nowhere,
    Stamina: { ...nowhere, initialNum: 5, maxNum: 5, addNumByTime: 1, addOnceByTime: 300_000 },
  });
});

afterEach(() => {
  for (const adapter of Object.keys(adapters)) delete adapters[Number(adapter) as EmType];
  AD.instance = System.instance = undefined;
  VynScene.closeAllExceptSelf('');
  stage.destroyChildren();
  vi.useRealTimers();
  vi.restoreAllMocks();
  vi.unstubAllGlobals();
});

/** Lets promises that are settled have their turn. */
export function settle(): Promise<void> {
  return new Promise((done) => setImmediate(done));
}

/** Moves the wall clock alone. */
export function wait(ms: number): void {
  vi.setSystemTime(Date.now() + ms);
}

/** Moves the game alone. */
export async function run(ms: number): Promise<void> {
  for (let time = 0; time < ms; time += FRAME) {
    await settle();
    step(FRAME);
  }
}

export async function open(name: string, how = VynScene.openScene): Promise<Box> {
  how(name);
  await run(500);
  return VynScene.sceneControl[name];
}

export function openOverlay(name: string): Promise<Box> {
  return open(name, (overlay) => VynScene.openOverlayScene(overlay));
}

export async function close(overlay: Box): Promise<void> {
  VynScene.closeOverlayScene(overlay);
  await run(500);
}

export function tap(node: Box | null): void {
  if (!node) throw new Error('There is nothing to tap.');
  const { x, y } = node.toStage({ x: node.width / 2, y: node.height / 2 });
  fingers.press(1, x, y);
  fingers.lift(1, x, y);
}

/** The toasts since the last look. */
export function toasts(): string[] {
  return stage.children
    .filter(({ name }) => name === 'CommonTips')
    .map((band) => {
      band.removeFromParent();
      return (band.children[1] as Label).text;
    });
}

type Handler = (answer?: unknown) => void;

export class AdDouble {
  /** What it has been asked. */
  readonly calls: string[] = [];

  private readonly handlers = { Load: new Set<Handler>(), Error: new Set<Handler>(), Close: new Set<Handler>() };
  private readonly unanswered: { call: string; resolve: Handler; reject: Handler }[] = [];

  constructor(readonly options: object) {
    for (const [event, handlers] of Object.entries(this.handlers)) {
      const [on, off] = [handlers.add.bind(handlers), handlers.delete.bind(handlers)];
      Object.assign(this, { [`on${event}`]: on, [`off${event}`]: off });
    }
  }

  load = () => this.ask('load');
  show = () => this.ask('show');
  hide = () => this.ask('hide');
  destroy = () => this.calls.push('destroy');
  reportAdShow = ({ adId }: { adId: string }) => this.calls.push(`shown ${adId}`);
  reportAdClick = ({ adId }: { adId: string }) => this.calls.push(`clicked ${adId}`);

  async tell(event: 'Load' | 'Error' | 'Close', answer?: unknown): Promise<void> {
    for (const handler of [...this.handlers[event]]) handler(answer);
    await settle();
  }

  /** Settles the oldest call of a kind. */
  async answer(call: string, how: 'resolve' | 'reject' = 'resolve'): Promise<void> {
    const at = this.unanswered.findIndex((asked) => asked.call === call);
    if (at < 0) throw new Error(`Nobody waits for ${call}.`);
    this.unanswered.splice(at, 1)[0][how]({ errCode: 1004 });
    await settle();
  }

  private ask(call: string): Promise<unknown> {
    this.calls.push(call);
    return new Promise((resolve, reject) => this.unanswered.push({ call, resolve, reject }));
  }
}

/** A host's function that makes ads, and puts each into a list. */
export function makerOf(made: AdDouble[]): (options: object) => AdDouble {
  return (options) => made[made.push(new AdDouble(options)) - 1];
}
