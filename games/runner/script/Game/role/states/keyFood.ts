import type { Node3D } from '#engine';
import * as VynEvent from '../../../../vyn/event';
import * as GameData from '../../data/gameData';
import { GameEvent } from '../../events';
import { SoundId } from '../../gameEnum';
import { Effect3D } from '../../world/effect3D';
import { State } from './state';

/** Picks up a chest key. */
export class KeyFood extends State {
  static ins: KeyFood;

  /** `touched` is the collider, a child of the key. */
  action([touched]: [Node3D], continueCb: () => void): void {
    continueCb();
    touched.parent?.destroy();
    VynEvent.notify(GameEvent.pickedKey);
    GameData.Sound.playSoundByID(SoundId.key);
    Effect3D.ins.play_zuanshi(this.girl.worldPosition);
  }
}
