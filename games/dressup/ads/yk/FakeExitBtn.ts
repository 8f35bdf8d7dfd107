import { type Box, Script } from '#engine';
import { SceneManager } from '../../core/sceneManager';
import { UIManager } from '../../core/uiManager';
import { ADConfig } from '../adConfig';

/** A button that looks like a back button, and opens more promoted games. */
export class FakeExitBtn extends Script<Box> {
  declare owner: Box;

  onAwake(): void {
    this.owner.touchable = true;
    this.owner.visible = ADConfig.isPublicVersion() && ADConfig.yk_history_list_jump;
    this.owner.on('click', this, this.onClick);
  }

  private onClick(): void {
    this.owner.touchable = false;
    SceneManager.inst.openScene(UIManager.FULLAD1, false);
    this.owner.touchable = true;
  }
}
