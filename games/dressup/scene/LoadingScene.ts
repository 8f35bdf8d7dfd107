import { Box, clock } from '#engine';
import { PlatformT } from '#sdk';
import { gSdk } from '../ads/gSdk';
import { GameManager } from '../core/gameManager';
import { applyHallSettings } from '../core/hallSettings';
import { ModelManager } from '../core/modelManager';
import { Screen } from '../core/screen';
import { screens } from '../core/screens';
import { UIManager } from '../core/uiManager';
import type { LoadingLayout } from '../layouts';
import { FIRST_PATTERN } from './main/room';

/** The loading screen: shows the progress, for at least two seconds. */
export class LoadingScene extends Screen<LoadingLayout> {
  /** The time at which the screen awoke, by the engine's clock. */
  showTime = 0;

  onAwake(): void {
    this.showTime = clock.now;
    gSdk.init();
    gSdk.sdk.loadSubpackage(
      ['res', 'res2', 'res3'],
      () => this.onFinished(),
      () => {},
    );
  }

  /** Puts the bar above the notice on the hosts that show one. By now, it has hidden itself elsewhere. */
  onStart(): void {
    if (this.owner.getChild('fastISBN', Box).visible) this.owner.progress.bottom = ABOVE_NOTICE_UNITS;
  }

  onFinished(): void {
    this.initGame();
  }

  initGame(): void {
    const waitForExit = () => clock.everyFrames(FRAMES_PER_CHECK, this, () => this.checkExit());
    void ModelManager.getIns().preLoad(waitForExit, (fraction) => this.showProgress(fraction), FIRST_PATTERN);
  }

  private showProgress(fraction: number): void {
    if (!this.owner) return;
    this.owner.progressBar.width = BAR_WIDTH_UNITS * fraction;
    this.owner.progressTxt.text = `加载中... ${Math.floor(100 * fraction)}%`;
  }

  private checkExit(): void {
    if (clock.now - this.showTime <= SHORTEST_SHOW_MS) return;
    clock.stopAll(this);
    GameManager.getIns().gameInfo.logincount += 1;
    GameManager.getIns().setStorage();
    screens.open(UIManager.MAIN);
    const { music, sound, shake } = GameManager.getIns().gameInfo;
    PlatformT.readHallSettings(applyHallSettings, { music, sound, vibrate: shake });
    const screen = this.owner;
    clock.once(STAY_MS, this, () => screen.destroy());
  }
}

const BAR_WIDTH_UNITS = 400;
const ABOVE_NOTICE_UNITS = 315;
const FRAMES_PER_CHECK = 5;
const SHORTEST_SHOW_MS = 2000;
/** The time for which the loading screen still covers the main scene, which opens below. */
const STAY_MS = 500;
