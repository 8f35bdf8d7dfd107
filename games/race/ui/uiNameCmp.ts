import { type Camera, clock, createLayout, type StagePoint, Vector3 } from '#engine';
import { GlobalUnit } from '../framework/globalUnit';
import { MathEx } from '../framework/mathEx';
import { Vector3Ex } from '../framework/vector3Ex';
import { WKUI } from '../framework/wkUI';
import { layouts, type NameTagLayout } from '../layouts';
import type { PlayerCmp } from '../simulation/playerCmp';

/** A tag over an opponent: name, head and place. */
export class UINameCmp extends WKUI<NameTagLayout> {
  private _playerCmp!: PlayerCmp;
  /** The time for which the tag is still shown, once the racer isn't a neighbour of the player, in ms. */
  private _delTime = 0;

  get text_name(): NameTagLayout {
    return this.owner;
  }

  /** A new, hidden tag for a racer. */
  GenNew(racer: PlayerCmp): UINameCmp {
    const node = createLayout(layouts.NameTag).set({ text: racer.name, visible: false });
    node.img_icon.picture = racer.iconUrl;
    const tag = node.getScript(UINameCmp) as UINameCmp;
    tag._playerCmp = racer;
    return tag;
  }

  SetColorHex(fill: number, stroke: number): void {
    for (const label of [this.text_name, this.owner.text_rank]) label.set({ color: fill, outlineColor: stroke });
  }

  UpdateRank(): void {
    this.owner.text_rank.text = GlobalUnit.dataManager.GetRankStr(this._playerCmp.rankCount);
  }

  /** Follows the racer. With `autoHide`, the tag shows only within two places of the player, or after the finish. */
  UpdatePos(camera: Camera, autoHide: boolean): void {
    const { owner, _playerCmp: racer } = this;
    camera.toStage(this.anchor(), position);
    if (position.depth < 0) owner.visible = false;
    else if (!autoHide || racer.isFinished || this.isNeighbour()) {
      owner.visible = true;
      this._delTime = LINGERING_MS;
    } else {
      this._delTime -= clock.delta;
      if (this._delTime < 0) owner.visible = false;
    }
    if (!owner.visible) return;
    const distance = Vector3Ex.Distance(racer.owner.worldPosition, GlobalUnit.mainPlayer.owner.worldPosition);
    owner.scale(1 - MathEx.Clamp(distance, 0, FARTHEST_METRES) / FARTHEST_METRES);
    owner.x = position.x;
    owner.y = position.y;
  }

  /** The point of the tag above the racer; in the pool, where he floats upright, it is also a little ahead. */
  private anchor(): Vector3 {
    const { owner: body, isFinished } = this._playerCmp;
    anchor.set(0, 0, isFinished ? 0.2 : 0).applyQuaternion(body.worldRotation);
    anchor.add(body.worldPosition);
    anchor.y += 0.4;
    return anchor;
  }

  private isNeighbour(): boolean {
    return Math.abs(this._playerCmp.rankCount - GlobalUnit.mainPlayer.rankCount) < 3;
  }
}

const LINGERING_MS = 500;
/** The distance from which on a tag is too small to see. */
const FARTHEST_METRES = 100;

const anchor = new Vector3();
const position: StagePoint = { x: 0, y: 0, depth: 0 };
