/*
 * Shows the failed level and how much of it was covered, and leads back to the home screen, either
 * plainly or, after a video, one level further.
 */
import { SpotKind } from '#sdk';
import type { DefeatedLayout } from '../../../layouts';
import { VynControl, VynScene } from '../../../vyn/vyn';
import * as Control3D from '../control3D';
import * as GameData from '../data/gameData';
import { GameEvent } from '../events';
import { SoundId } from '../gameEnum';
import { GameSceneName as Name } from '../sceneNames';

/** The level-failed screen: skips the level for a video. */
export class Defeated extends VynScene.SceneBase<DefeatedLayout> {
  /**
   * Read once, when the screen is made. If the level shown by the game has moved from 4 to 5 by
   * the time a late video ends, the comparison with this 4 keeps it from being raised again.
   */
  private readonly level = Control3D.roadLevel();

  override vynOnAwake(): void {
    this.owner.lbLvNum.text = this.level;
    // Rounds down, so that 99.9% covered shows as 99% and not as completed.
    this.owner.lbCovered.text = `已完成${Math.floor(Control3D.covered() * 100)}%`;
  }

  override vynButton(): void {
    const { btnAgain, btnADGet } = this.owner;
    this.btnOnUp(btnAgain, () => this.openScene(Name.Start));
    this.btnOnceUpAD(btnADGet, () => {
      const { Game } = VynControl;
      const isPassed = Game.levelDisplay !== this.level; // before a late video ended
      if (!isPassed) {
        Game.level += 1;
        this.evNotify(GameEvent.levelSkipped);
      }
      if (this.live) this.openScene(Name.Start);
    });
  }

  override vynOpenAniAfter(): void {
    VessikSdk.showSpot(SpotKind.result);
    VessikSdk.onGameFail();
    GameData.Sound.playSoundByID(SoundId.lose);
  }
}
