import { files, preload, Texture, textureFrom } from '#engine';
import { SDKManager } from './sdkManager';

/** Loads files that are needed soon. */
export const WKUtils = {
  /**
   * Loads models, pictures, tables and sounds, and prepares them for their first use. Calls back when all are loaded; the
   * player is asked to try again while one is missing.
   */
  DownLoadFiles(urls: string[], onComplete: () => void, onProgress?: (fraction: number) => void): void {
    void files.loadAll(urls); // all at once over the network; below they are made ready one by one
    void preload({ files: urls, progress: onProgress })
      .then(() => decodeTextures(urls))
      .then(onComplete);
  },

  /** Fetches a file ahead on the one mini-game runtime that keeps downloads; elsewhere does nothing. */
  CachFile(url: string): void {
    if (SDKManager.inst.platform === SDKManager.PlaneForm_WX && !files.has(url)) void files.load(url);
  },
};

/** Decodes the pictures for slides and suits, so that these have them from the first frame on. */
async function decodeTextures(urls: string[]): Promise<void> {
  const pictures = urls.map((url) => files.get(url)).filter((file) => file instanceof Texture);
  await Promise.allSettled(pictures.map(textureFrom));
}
