/*
 * Checks that a web address without a file extension still loads as a texture: the stubbed decoder
 * yields a bitmap only for the very bytes that the stubbed `fetch` served.
 */
import { Texture } from 'pixi.js';
import { expect, test, vi } from 'vitest';
import '../index';
import { SdkManager } from '../core/sdkManager';

test('a picture from the web is a texture, also when its address tells no kind of file', async () => {
  vi.stubGlobal('fetch', async () => new Response('picture'));
  vi.stubGlobal('createImageBitmap', async (bytes: Blob) => ((await bytes.text()) === 'picture' ? {} : null));
  vi.spyOn(Texture, 'from').mockReturnValue(Texture.WHITE);
  expect((await SdkManager.loadUrl('https://ads.example/picture?id=1')) === Texture.WHITE).toBe(true);
});
