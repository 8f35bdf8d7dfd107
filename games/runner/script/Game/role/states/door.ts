import type { Node3D } from '#engine';
import * as VynPlatform from '../../../../vyn/platform';
import * as GameData from '../../data/gameData';
import { Colour, SoundId } from '../../enums';
import { Effect3D } from '../../world/effect3D';
import { State } from './state';

/** A colour gate. While she wears the rainbow of a sprint, its colour has to wait. */
export class Door extends State {
  /** The colour of the last gate, kept across runs. */
  colorIndex?: Colour;

  action(gate: Node3D, continueCb: () => void): void {
    this.colorIndex = Number(gate.name[13]);
    VynPlatform.System.shakeShort();
    GameData.Sound.playSoundByID(SoundId.colorChange);
    if (this.role.colorIndex !== Colour.rainbow) this.changeColor();
    continueCb();
  }

  changeColor(): void {
    this.role.changeColor(this.colorIndex);
    this.role.changeTravel(this.colorIndex ?? 0);
    if (this.colorIndex) Effect3D.ins.play_Change(this.girl.worldPosition, this.colorIndex, this.girl);
  }
}
