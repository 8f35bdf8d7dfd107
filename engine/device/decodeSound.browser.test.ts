/*
 * Decodes a real tune twice inside a browser page, in pieces and whole, and compares the two
 * sample by sample, while a wrapped decoder records the longest piece.
 */
import { readFileSync } from 'node:fs';
import { expect, onTestFinished, test } from 'vitest';
import { openPhone } from '../../hall/phone';
import { bundleFast } from '../../tools/bundle';
import { path } from '../../tools/project';

test('a tune that is decoded in pieces is the one that the browser decodes at once', async () => {
  const phone = await openPhone();
  onTestFinished(() => phone.close());
  await phone.page.addScriptTag({ content: await bundleFast('engine/device/decodeSound.ts') });
  const file = readFileSync(path('art/made/sound/runner/audio_bgm.mp3'), 'base64');
  const result = await phone.page.evaluate(async (base64) => {
    const { decodeSound } = (window as unknown as { bundle: typeof import('./decodeSound') }).bundle;
    const bytes = Uint8Array.from(atob(base64), (letter) => letter.charCodeAt(0));
    const context = new OfflineAudioContext(2, 1, 32000);
    let longest = 0;
    const decodeAudioData = context.decodeAudioData.bind(context);
    // `decodeSound` calls this wrapper; the whole decoding below calls the bound original and so
    // doesn't count towards `longest`.
    context.decodeAudioData = async (data) => {
      const piece = await decodeAudioData(data);
      longest = Math.max(longest, piece.duration);
      return piece;
    };
    const tune = await decodeSound(bytes, context);
    // This detaches the buffer of `bytes`, so it has to come after `decodeSound`, which hands over
    // copies.
    const expected = await decodeAudioData(bytes.buffer);
    const isSame = [0, 1].every((channel) => {
      const samples = tune.getChannelData(channel);
      return expected.getChannelData(channel).every((value, i) => value === samples[i]);
    });
    return { longest: Math.round(longest), seconds: Math.round(tune.duration), isSame };
  }, file);
  // A piece has up to 70 + 10 frames of 1152 samples: 2.88 seconds at 32 kHz, rounded to 3.
  expect(result).toEqual({ longest: 3, seconds: 62, isSame: true });
}, 60_000);
