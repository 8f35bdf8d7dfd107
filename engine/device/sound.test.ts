/*
 * Drives the shared `sound` player against fake audio nodes and a fake file loader. Sources that
 * start and stop move the counter `playing`, from which the tests tell what is heard. Player,
 * context and counter live on from test to test, so the music tests compare with the count they
 * began with.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { files } from '../files/files';
import { sound } from './sound';

/**
 * Its `state` changes only where a test sets it, and its time stands at 0, so scheduled times
 * equal the delays.
 */
const context = {
  state: 'suspended',
  currentTime: 0,
  suspend() {},
  resume: async () => {},
  decodeAudioData: async () => ({ duration: 3 }),
};
let playing = 0;
const moveVolume = vi.fn();
const start = vi.fn((_when: number, _from: number) => (playing += 1));

class Source {
  gain = { value: 1, cancelScheduledValues() {}, setTargetAtTime: moveVolume };
  playbackRate = { value: 1 };
  connect() {
    return this;
  }
  disconnect() {}
  start = start;
  stop = () => playing--;
}

/**
 * An arrow function can't be called with `new`; this one can, and the object it returns becomes
 * the result.
 */
function FakeContext() {
  return context;
}

vi.stubGlobal('AudioContext', FakeContext);
vi.stubGlobal('GainNode', Source);
vi.stubGlobal('AudioBufferSourceNode', Source);
vi.stubGlobal('DynamicsCompressorNode', Source);
const page = new EventTarget();
vi.stubGlobal('addEventListener', page.addEventListener.bind(page));
vi.stubGlobal('document', { hidden: false, addEventListener() {} });
/**
 * An empty file has no MP3 frames, so `decodeSound` hands it to the context in one go and gets 3
 * seconds.
 */
const load = vi.spyOn(files, 'load').mockResolvedValue(new Uint8Array());
const settle = () => new Promise(setImmediate);

beforeEach(() => sound.stopEffects());

test('an endless effect waits for the first touch, is there once, and outlives any number of others', async () => {
  expect(sound.play('coin.mp3')).toBeNull();
  const water = sound.play('water.mp3', 0);
  context.state = 'running';
  for (let i = 0; i < 30; i += 1) sound.play(`${i}.mp3`);
  // Longer than the merge window of 40 ms, so the water is found again because it is endless, not
  // because it is recent.
  await new Promise((resolve) => setTimeout(resolve, 60));
  expect(sound.play('water.mp3', 0)).toBe(water);
  // The 16 effects that may play at once, and the water, which isn't counted among them.
  expect(playing).toBe(17);
});

test('the same effect twice at once is heard once, unless it has to tell when it ends', () => {
  context.state = 'running';
  const first = sound.play('coin.mp3');
  expect(sound.play('coin.mp3')).toBe(first);
  expect(sound.play('coin.mp3', 1, () => {})).not.toBe(first);
});

test('effects are dropped during a pause, but not while the audio resumes after it', () => {
  context.state = 'running';
  sound.pause();
  // The fake stays suspended after `resume`, as a real context does for a moment; having run once
  // is enough to be audible.
  context.state = 'suspended';
  expect(sound.play('coin.mp3')).toBeNull();
  sound.resume();
  expect(sound.play('coin.mp3')).not.toBeNull();
});

test('a sound that failed is loaded again the next time', async () => {
  context.state = 'running';
  load.mockResolvedValueOnce(null);
  for (const heard of [0, 1]) {
    sound.play('late.mp3');
    await settle();
    expect(playing).toBe(heard);
  }
});

test('music that is asked for while it is muted begins when it is switched on, and ends when it is switched off', async () => {
  const before = playing;
  const heard = [];
  sound.musicMuted = true;
  sound.playMusic('lobby.mp3');
  // The second `true` makes sure that setting the switch again doesn't start the music twice.
  for (const isOn of [false, true, true, false]) {
    sound.musicMuted = !isOn;
    await settle();
    heard.push(playing - before);
  }
  expect(heard).toEqual([0, 1, 1, 0]);
  sound.stopMusic();
  sound.musicMuted = false;
  await settle();
  expect(playing).toBe(before);
});

test.each([
  ['by itself', () => vi.runAllTimers()],
  ['with the network', () => page.dispatchEvent(new Event('online'))],
])('music that failed to load comes back %s', async (_, comeBack) => {
  const before = playing;
  load.mockResolvedValueOnce(null);
  // Only `setTimeout` is faked, since `settle` needs the real `setImmediate`. It has to happen
  // before the failure sets the retry timer.
  vi.useFakeTimers({ toFake: ['setTimeout'] });
  sound.playMusic('camp.mp3');
  await settle();
  expect(playing).toBe(before);
  comeBack();
  vi.useRealTimers();
  await settle();
  expect(playing).toBe(before + 1);
  sound.stopMusic();
});

test('music replaces what plays, also itself, and starts at its beginning', async () => {
  const before = playing;
  sound.traits = { 'run.mp3': { loop: { start: 1, end: 61 } } };
  sound.playMusic('home.mp3');
  await settle();
  expect(playing).toBe(before + 1);
  for (let i = 0; i < 2; i += 1) {
    sound.playMusic('run.mp3');
    // The old music stops within the call; the new one has to wait for its decoded file, even if
    // that is cached.
    expect(playing).toBe(before);
    await settle();
    expect({ playing, lastCall: start.mock.lastCall }).toEqual({ playing: before + 1, lastCall: [0, 1] });
  }
  sound.stopMusic();
  expect(playing).toBe(before);
});

test('the music gives way for a jingle, and comes back at its end or when it is stopped', async () => {
  sound.traits = { 'win.mp3': { isJingle: true } };
  const win = sound.play('win.mp3');
  await settle();
  // The music falls at 0 and rises at 3, the length of the decoded jingle.
  expect(moveVolume.mock.calls.map(([volume, time]) => [volume, time])).toEqual([
    [0, 0],
    [1, 3],
  ]);
  win?.stop();
  // Stopping moves the end of the silence to the current time, 0, so only the rise is scheduled.
  expect(moveVolume.mock.lastCall?.slice(0, 2)).toEqual([1, 0]);
});

test('an effect that is often heard never has the same speed twice in a row', () => {
  sound.traits = { 'shot.mp3': { variation: 0.04 } };
  const speeds = Array.from({ length: 5 }, (_, i) => {
    // The calls lie 100 ms apart, beyond the merge window, or the same voice would come back.
    vi.spyOn(performance, 'now').mockReturnValue(1e6 + i * 100);
    return sound.play('shot.mp3')?.speed ?? 0;
  });
  // This also restores `files.load`, so tests that rely on the fake loader belong above this one.
  vi.restoreAllMocks();
  for (const [i, speed] of speeds.entries()) {
    expect(Math.abs(speed - 1)).toBeLessThanOrEqual(0.04);
    // The variation moves by 0.618 or, when it wraps, by 0.382, so speeds differ by at least 0.04
    // * 2 * 0.382, about 0.03.
    if (i) expect(Math.abs(speed - speeds[i - 1])).toBeGreaterThan(0.01);
  }
});
