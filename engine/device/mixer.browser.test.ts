/*
 * Renders eight seconds of sound offline and compares the peak of certain half seconds with the
 * level expected there.
 */
import { expect, onTestFinished, test } from 'vitest';
import { openPhone } from '../../hall/phone';
import { bundleFast } from '../../tools/bundle';

test('music is silent while a jingle plays and rises again after it, and loud effects are not distorted', async () => {
  const phone = await openPhone();
  onTestFinished(() => phone.close());
  await phone.page.addScriptTag({ content: await bundleFast('engine/device/mixer.ts') });
  const peaks = await phone.page.evaluate(async () => {
    const { Mixer } = (window as unknown as { bundle: typeof import('./mixer') }).bundle;
    const rate = 48000;
    const context = new OfflineAudioContext(1, 8 * rate, rate);
    const mixer = new Mixer(context);
    const hum = (out: AudioNode, gain: number, start: number) => {
      const source = new OscillatorNode(context);
      source.connect(new GainNode(context, { gain })).connect(out);
      source.start(start);
    };
    hum(mixer.music, 0.5, 0);
    hum(mixer.effects, 3, 7);
    // The pause has to be booked before rendering starts, and without `resume` the rendering would
    // never end. The music is silenced from second 1 to 3.
    void context.suspend(1).then(() => {
      mixer.silenceMusic(2);
      void context.resume();
    });
    const wave = (await context.startRendering()).getChannelData(0);
    return Array.from({ length: 16 }, (_, half) =>
      Math.max(...wave.subarray((half * rate) / 2, ((half + 1) * rate) / 2)),
    );
  });
  // Entry i starts at i / 2 seconds: `rising` is entry 6, from 3 to 3.5 s, in which the music gets
  // to 0.5 * (1 - e^(-0.5 / 0.6)), about 0.28.
  const [before, , , silent, , , rising, , , , after, , , , loud] = peaks;
  expect(before).toBeCloseTo(0.5, 1);
  expect(silent).toBeLessThan(0.01);
  expect(rising).toBeGreaterThan(0.1);
  expect(rising).toBeLessThan(0.4);
  expect(after).toBeCloseTo(0.5, 1);
  // Music and effect add up to as much as 3.5 before the limiter.
  expect(loud).toBeLessThan(0.9);
}, 60_000);
