import type { Node3D } from '#engine';
import * as VynPlatform from '../../../../vyn/platform';
import * as GameData from '../../data/gameData';
import { type Colour, SoundId } from '../../gameEnum';
import { Effect3D } from '../../world/effect3D';
import { gateColorOf } from '../../world/partNames';
import { State } from './state';

/** A colour gate. During a sprint, its colour has to wait. */
export class Door extends State {
  static ins: Door;

  /** The colour of the last gate, kept across runs. */
  colorIndex?: Colour;

  action([gate]: [Node3D], continueCb: () => void): void {
    this.colorIndex = gateColorOf(gate.name);
    VynPlatform.System.shakeShort();
    GameData.Sound.playSoundByID(SoundId.colorChange);
    if (!this.all.MoveForward.isSprint) this.changeColor();
    continueCb();
  }

  changeColor(): void {
    this.role.changeColor(this.colorIndex);
    this.role.changeTravel(this.colorIndex ?? 0);
    if (this.colorIndex) Effect3D.ins.play_Change(this.girl.worldPosition, this.colorIndex, this.girl);
  }
}
