import { type Box, pop, Script, tweens } from '#engine';
import { PlatformT, SpotKind } from '#sdk';
import { PanelManager } from '../core/panelManager';
import { SceneWorld } from '../core/sceneWorld';
import { SoundPlayer } from '../core/soundPlayer';
import { UserDataStore } from '../core/userDataStore';
import type { PauseLayout, SetLayout } from '../layouts';

type Switch = 'music' | 'sound' | 'shake';

/** A dialog over the running level, with the switches for music, effects and vibration. */
abstract class SwitchPanel<Layout extends SetLayout> extends Script<Layout> {
  declare owner: Layout;

  onAwake(): void {
    const { veil, bg, closeBtn, musicBtn, soundBtn, shakeBtn } = this.owner;
    closeBtn.on('click', this, this.close);
    this.bindSwitch(musicBtn, 'music');
    this.bindSwitch(soundBtn, 'sound');
    this.bindSwitch(shakeBtn, 'shake');
    const shade = veil.alpha;
    veil.alpha = 0; // an ad may stop the clock here: then the level is still seen behind it, not an empty dark screen
    tweens.to(veil, { alpha: shade }, 150);
    VessikSdk.showSpot(SpotKind.pause);
    pop(bg, 0, 500);
  }

  /** The player has changed a switch. */
  protected onSwitched(): void {
    SoundPlayer.applySwitches();
  }

  protected close(): void {
    this.owner.destroy();
  }

  /** The first child of a switch is its "on" look. */
  private bindSwitch(button: Box, name: Switch): void {
    const show = () => ((button.children[0] as Box).visible = UserDataStore.getUserData(name));
    show();
    button.on('click', this, () => {
      SoundPlayer.playSound('Btn');
      UserDataStore.setUserData(name, !UserDataStore.getUserData(name));
      UserDataStore.saveData();
      this.onSwitched();
      show();
    });
  }
}

/** Pauses nothing: the level goes on behind it. It can start the level anew. The hall isn't told of its switches. */
export class PanelPause extends SwitchPanel<PauseLayout> {
  /** The main menu, if it is shown. Its buttons for settings and home would only repeat what is here. */
  private menu: Box | null = null;

  override onAwake(): void {
    super.onAwake();
    const { readyRoot } = PanelManager.gameUI?.owner ?? {};
    if (readyRoot?.visible) this.menu = readyRoot.set({ visible: false });
    this.owner.continueBtn.on('click', this, this.close);
    this.owner.returnBtn.on('click', this, this.restart);
  }

  onDestroy(): void {
    if (this.menu) this.menu.visible = true;
  }

  private restart(): void {
    this.close();
    SceneWorld.isSetBack = true;
    PanelManager.gameUI?.owner.destroy();
    PanelManager.gameUI = null;
    void PanelManager.ShowUIPanel('GameRun', false);
  }
}

/** The settings; the hall gets them, too. */
export class PanelSet extends SwitchPanel<SetLayout> {
  protected override onSwitched(): void {
    super.onSwitched();
    const { getUserData } = UserDataStore;
    PlatformT.updateH5Data(getUserData('music'), getUserData('sound'), getUserData('shake'));
  }
}
