import { Box, stage } from '#engine';
import { PlatformT } from '#sdk';
import { VynGuide, VynInit, VynPreLoad, VynScene, VynSet, VynSound } from '../../../vyn/vyn';
import * as Control3D from '../control3D';
import * as GameData from '../data/gameData';
import { SoundId } from '../gameEnum';
import { GameRes } from '../resources';
import { Guide } from './guide';
import { applyHallSettings } from './hallSettings';

/** The loading screen: loads everything that the game needs from the home screen on, and builds the world. */
export class PreLoad extends VynPreLoad.PreLoadBase {
  override vynOpenAniAfter(): void {
    const logo = stage.find(VynScene.NameBase.Init, Box);
    if (logo) logo.visible = false; // it lies wholly below this screen
    void PlatformT.needPackages('Game', 'Game3D', 'res').then(() => this.lodeStart(GameRes));
  }

  override lodeAllComplete(): number {
    const { BgMusic, Sound, Shake } = VynSet;
    PlatformT.readHallSettings(applyHallSettings, {
      music: BgMusic.switch,
      sound: Sound.switch,
      vibrate: Shake.switch,
    });
    new GameData.Init();
    Control3D.Init();
    const [music, button, diamond] = [SoundId.music, SoundId.button, SoundId.diamond].map(
      (ID) => GameData.Sound.getUrlByID(ID) ?? '',
    );
    new VynInit.InitGame(new VynSound.Init(music, button, diamond), new VynGuide.Init(new Guide()));
    return 10;
  }
}
