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
    veil.alpha = 0; // if an ad stops the clock here, the level is visible behind it, and not a dark screen
    tweens.to(veil, { alpha: shade }, VEIL_MS);
    VessikSdk.showSpot(SpotKind.pause);
    pop(bg, 0, POP_MS);
  }

  protected onSwitched(_switch: Switch): void {
    SoundPlayer.applySwitches();
  }

  protected close(): void {
    this.owner.destroy();
  }

  /** Binds a button to a switch. The first child of the button is shown while the switch is on. */
  private bindSwitch(button: Box, name: Switch): void {
    const show = () => ((button.children[0] as Box).visible = UserDataStore.getUserData(name));
    show();
    button.on('click', this, () => {
      SoundPlayer.playSound('Btn');
      UserDataStore.setUserData(name, !UserDataStore.getUserData(name));
      UserDataStore.saveData();
      this.onSwitched(name);
      show();
    });
  }
}

/**
 * The pause panel: restarts the level, which goes on behind it. The hall isn't told of its switches, so the hall's settings
 * replace them at the next start of the game. What is switched in `PanelSet` lasts.
 */
export class PanelPause extends SwitchPanel<PauseLayout> {
  override onAwake(): void {
    super.onAwake();
    this.owner.continueBtn.on('click', this, this.close);
    this.owner.returnBtn.on('click', this, this.restart);
  }

  private restart(): void {
    this.close();
    SceneWorld.isSetBack = true;
    PanelManager.gameUI?.owner.destroy();
    PanelManager.gameUI = null;
    void PanelManager.ShowUIPanel('GameRun', false);
  }

  /** Notes the switches, too, so that an answer of the hall that comes late doesn't undo them. */
  protected override onSwitched(name: Switch): void {
    super.onSwitched(name);
    const { getUserData } = UserDataStore;
    PlatformT.audioInfo = { music: getUserData('music'), sound: getUserData('sound'), vibrate: getUserData('shake') };
  }
}

/** The settings: the hall is told of each change. Music that is switched on starts from the beginning. */
export class PanelSet extends SwitchPanel<SetLayout> {
  protected override onSwitched(name: Switch): void {
    super.onSwitched(name);
    const { getUserData } = UserDataStore;
    PlatformT.updateH5Data(getUserData('music'), getUserData('sound'), getUserData('shake'));
    if (name !== 'music') return;
    if (getUserData('music')) SoundPlayer.playMusic();
    else SoundPlayer.stopMusic();
  }
}

const VEIL_MS = 150;
const POP_MS = 500;
