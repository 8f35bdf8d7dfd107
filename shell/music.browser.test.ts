import { expect, onTestFinished, test } from 'vitest';
import { Tester } from '#testing/browser';

interface Game {
  /** The stored items of a player who has left the music on or off. */
  saved(music: boolean): Record<string, unknown>;
  /** Panels that have a switch for music: the button that opens it, the switch, and the button that closes it. */
  panels: [open: string, musicSwitch: string, close: string][];
}

const GAMES: Record<string, Game> = {
  runner: {
    saved: (music) => ({ 'Setting/bgMusic': Number(music), 'CheckInData/lastDate': 1 }),
    panels: [['btn_set', 'Setting/box1/scroll', 'Setting/btn_close']],
  },
  race: {
    saved: (music) => ({ musicOn: Number(music) }),
    panels: [['btn_set', 'box/box1', 'box/btn_close']],
  },
  dressup: {
    saved: (music) => ({ mmCloth_wnt: { music, sound: true, popSignTime: +new Date(2030, 4, 1, 12) } }),
    panels: [['btnSet', 'Setting/btnMusic', 'Setting/btnClose']],
  },
  zombie: {
    saved: (music) => ({ Music: Number(music) }),
    panels: [['Home/set', 'Seting/music', 'Seting/close']],
  },
  scope: {
    saved: (music) => ({ userData: { music } }),
    panels: [
      ['GameRun/setBtn', 'Set/musicBtn', 'Set/closeBtn'],
      ['GameRun/pauseBtn', 'Pause/musicBtn', 'Pause/closeBtn'],
    ],
  },
};

/** Until the hall's settings are known, a game goes by its own. */
const ANSWERS: [stored: boolean, hall: boolean, seconds: number][] = [
  [true, false, 0],
  [false, true, 0],
  [false, true, 4],
  [true, false, 4],
];

test.each(Object.entries(GAMES))(
  '%s plays music as the hall says, then as its own switches do',
  async (game, rules) => {
    let answer = () => {};
    let answered = Promise.resolve();
    const tester = await Tester.open(game, {
      skipsDrawCalls: true,
      async prepare({ host, page }) {
        const act = host.act.bind(host);
        host.act = async (action, args) => {
          if (action === 'getStatusInfo') await answered;
          return act(action, args);
        };
        await page.addInitScript(listen);
      },
    });
    onTestFinished(() => tester.close());
    const isHeard = async () => {
      await tester.step(10);
      return tester.page.evaluate(() => window.isMusicHeard());
    };

    for (const [stored, hall, seconds] of ANSWERS) {
      const row = `stored ${stored}, the hall says ${hall} after ${seconds} s`;
      answered = new Promise((done) => {
        answer = done;
      });
      if (!seconds) answer();
      await tester.store(rules.saved(stored));
      tester.host.settings.music = hall;
      await tester.restart();
      await tester.until(rules.panels[0][0]);
      await tester.step(seconds * 60);
      if (seconds) expect.soft(await isHeard(), `${row}: before that`).toBe(stored);
      answer();
      expect.soft(await isHeard(), row).toBe(hall);
    }

    for (const [i, [open, musicSwitch, close]] of rules.panels.entries()) {
      await tester.tap(open);
      for (const isOn of i % 2 ? [false, true] : [true, false, true]) {
        await tester.tap(musicSwitch);
        expect.soft(await isHeard(), `${musicSwitch} turned ${isOn ? 'on' : 'off'}`).toBe(isOn);
      }
      await tester.tap(close);
    }
  },
  300_000,
);

test.each(Object.entries(GAMES))(
  '%s opens and closes its settings before a slow host is there or answers: the hall keeps its own',
  async (game, { saved, panels }) => {
    let release = () => {};
    const scripts = new Promise<void>((done) => {
      release = done;
    });
    let openAds = 0;
    const tester = await Tester.open(game, {
      skipsDrawCalls: true,
      saved: saved(true),
      async prepare({ host, page }) {
        host.settings = { music: false, sound: true, vibrate: false };
        page.on('request', (request) => {
          if (request.postData()?.includes('open_ad')) openAds += 1;
        });
        await page.route('**/commJs/*', (route) => scripts.then(() => route.continue()));
        await page.addInitScript(answerSlowly);
        await page.addInitScript(listen);
      },
    });
    onTestFinished(() => tester.close());
    const openAndClosePanels = async () => {
      for (const [open, , close] of panels) {
        await tester.tap(open);
        await tester.tap(close);
      }
    };
    await openAndClosePanels();
    await tester.page.evaluate(() => window.agent.time.skip(20_000));
    release();
    await tester.untilTrue('The online parameters', () => tester.asked('getLoginData') > 0);
    await tester.step(60 * 60);
    const { sdk_openid_uuid } = await tester.stored<Record<string, string>>('$sdk$_def');
    const isMusicHeard = await tester.page.evaluate(() => window.isMusicHeard());
    expect({ settings: tester.host.settings, isMusicHeard, openAds, uuid: sdk_openid_uuid }).toEqual({
      settings: { music: false, sound: true, vibrate: false },
      isMusicHeard: false,
      openAds: 1,
      uuid: JSON.parse(`${await tester.host.act('getHeader')}`).uuid,
    });

    // Now the scripts are there from the start, and only the answers are slow
    await tester.store(saved(true));
    await tester.restart();
    const asked = tester.asked('getStatusInfo');
    await openAndClosePanels();
    expect(tester.asked('getStatusInfo'), 'the questions that have reached the host').toBe(asked);
    await tester.step(30 * 60);
    expect(tester.host.settings).toEqual({ music: false, sound: true, vibrate: false });
  },
  300_000,
);

/** Runs in the page. The host needs 12 seconds for each answer. */
function answerSlowly(): void {
  let runtime: Window['hostRuntime'];
  Object.defineProperty(window, 'hostRuntime', {
    get: () => runtime,
    set(arriving: NonNullable<typeof runtime>) {
      const { exec } = arriving;
      runtime = { ...arriving, exec: (...call) => void setTimeout(exec, 12_000, ...call) };
    },
  });
}

/** Runs in the page. Music is whatever loops; it is heard unless a volume on its way out is 0. */
function listen(): void {
  const outputs = new Map<AudioNode, AudioNode>();
  const playing = new Set<AudioBufferSourceNode>();
  const decoding: Promise<unknown>[] = [];
  const { connect } = AudioNode.prototype as { connect(to: AudioNode): AudioNode };
  const { start, stop } = AudioBufferSourceNode.prototype;
  const { decodeAudioData } = AudioContext.prototype;
  Object.assign(AudioNode.prototype, {
    connect(this: AudioNode, to: AudioNode) {
      outputs.set(this, to);
      return connect.call(this, to);
    },
  });
  Object.assign(AudioBufferSourceNode.prototype, {
    start(this: AudioBufferSourceNode, ...when: Parameters<typeof start>) {
      if (this.loop) playing.add(this);
      start.apply(this, when);
    },
    stop(this: AudioBufferSourceNode, ...when: Parameters<typeof stop>) {
      playing.delete(this);
      stop.apply(this, when);
    },
  });
  AudioContext.prototype.decodeAudioData = function (...data) {
    const sound = decodeAudioData.apply(this, data);
    decoding.push(sound);
    return sound;
  };
  const isSilenced = (node?: AudioNode): boolean =>
    node !== undefined && ((node instanceof GainNode && node.gain.value === 0) || isSilenced(outputs.get(node)));
  window.isMusicHeard = async () => {
    for (let count = -1; count < decoding.length; ) {
      count = decoding.length;
      await Promise.allSettled(decoding);
      await new Promise((done) => setTimeout(done)); // by then it has been started, or a long tune's next piece is decoded
    }
    return [...playing].some((source) => !isSilenced(source));
  };
}

declare global {
  interface Window {
    isMusicHeard(): Promise<boolean>;
  }
}
