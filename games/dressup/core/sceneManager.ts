/*
 * Passes openings and closings on to `screens`, with the last opened url as a filter against
 * repeats.
 */
import type { Box } from '#engine';
import { screens } from './screens';

/** Opens scenes, and ignores a second opening of the one that it opened last. */
export class SceneManager {
  private static instance?: SceneManager;
  private lastUrl?: string;

  static get inst(): SceneManager {
    SceneManager.instance ??= new SceneManager();
    return SceneManager.instance;
  }

  openScene(
    url: string,
    closeOther?: boolean,
    params?: unknown,
    complete?: ((screen: Box) => void) | null,
    progress?: ((fraction: number) => void) | null,
  ): void {
    // A repeat ends here, so its `complete` and `progress` never run.
    if (url === this.lastUrl) return;
    this.lastUrl = url;
    screens.open(url, closeOther, params, complete, progress);
  }

  closeScene(url: string): void {
    console.log(`当前关闭的页面：${url}`);
    screens.close(url);
    // Closing an earlier screen leaves the latest one's url remembered.
    if (url === this.lastUrl) this.lastUrl = '';
  }
}
