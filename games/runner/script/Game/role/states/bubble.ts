import { clock, Node3D } from '#engine';
import * as VynCurrency from '../../../../vyn/currency';
import * as VynEvent from '../../../../vyn/event';
import * as VynPlatform from '../../../../vyn/platform';
import * as VynSound from '../../../../vyn/sound';
import { getPosToScreen, playAnimator } from '../../../../vyn/tools/d3';
import * as VynAni3D from '../../../../vyn/tween3d';
import * as GameData from '../../data/gameData';
import { GameEvent } from '../../events';
import { BubbleAni, MoveForwardArgs, RoleAni, SkillType, SoundId } from '../../gameEnum';
import { FULL_ENERGY, WRONG_BUBBLE_ENERGY } from '../../rules';
import { Effect3D } from '../../world/effect3D';
import type { Piece } from '../../world/sceneBase';
import { Footing } from '../footing';
import { State } from './state';

/** A bubble: the girl's colour gives energy, another one costs some. On the finish stair each pays a diamond. */
export class Bubble extends State {
  static ins: Bubble;

  readonly addNum = 1;
  readonly subNum = -WRONG_BUBBLE_ENERGY;
  readonly rainbowEnergyMaxNum = FULL_ENERGY;
  /** Whether the girl is on the finish stair. */
  isDestination = false;
  diamondSumNum = 0;

  private energy = 0;
  /** The number of right bubbles since the last loss. */
  private streak = 0;
  private readonly errorCaller = {};

  get rainbowEnergyNum(): number {
    return this.energy;
  }
  set rainbowEnergyNum(energy: number) {
    const change = energy - this.energy;
    this.energy = Math.min(Math.max(energy, -5), this.rainbowEnergyMaxNum);
    if (change < 0) this.streak = 0;
    VynEvent.notify(GameEvent.bubblesNum, [this.energy, change, this.energy / this.rainbowEnergyMaxNum]);
  }

  override reset(): void {
    super.reset();
    const fraction = GameData.Skill.getSkillAdditionByType(SkillType.energy);
    this.rainbowEnergyNum = Math.round(this.rainbowEnergyMaxNum * fraction);
    this.diamondSumNum = 0;
    this.streak = 0;
    clock.stopAll(this.errorCaller);
  }

  action([bubble]: [Piece], continueCb: GoOn, defeatedCb: () => void): void {
    VynPlatform.System.shakeShort();
    if (this.isDestination) this.payDiamond(bubble);
    else {
      const isOwn = bubble.colorIndex === this.role.colorIndex;
      if (!isOwn) playAnimator(bubble, BubbleAni.ball);
      if (isOwn || this.all.MoveForward.isSprint) this.gain(bubble, continueCb);
      else this.lose(bubble, continueCb, defeatedCb);
    }
  }

  private gain(bubble: Piece, continueCb: GoOn): void {
    this.rainbowEnergyNum += this.addNum;
    playAnimator(bubble, BubbleAni.retract);
    Effect3D.ins.playPop(bubble);
    continueCb([MoveForwardArgs.rightBubble]);
    this.hop();
    this.streak += 1;
    if (this.streak % PRAISED_STREAK === 0) this.praise();
  }

  private praise(): void {
    Effect3D.ins.play_Change(this.girl.worldPosition, this.role.colorIndex, this.girl);
    Effect3D.ins.playGust(this.girl.worldPosition, this.girl);
    VynEvent.notify(GameEvent.streak, [this.streak]);
  }

  private lose(bubble: Piece, continueCb: GoOn, defeatedCb: () => void): void {
    if (!this.all.isSafe) {
      this.rainbowEnergyNum += this.subNum;
      this.role.flinch();
    }
    if (this.energy < 0) this.fall(defeatedCb);
    else {
      GameData.Sound.playSoundByID(SoundId.wrongBubble);
      continueCb([MoveForwardArgs.errorBubble]);
      this.role.skin.getScript(Footing)?.over(bubble);
      this.hop();
    }
  }

  private fall(defeatedCb: () => void): void {
    this.all.MoveForward.stopBubble();
    this.role.fall(true);
    VynSound.vibrate();
    defeatedCb();
  }

  /** Makes her hop a little, but only from the ground: after a jump she may touch bubbles while still coming down. */
  private hop(): void {
    const { girl } = this;
    this.role.playAniRole(RoleAni.slide);
    if (girl.worldPosition.y > 1) return;
    clock.once(HOP_DELAY_MS, this.errorCaller, () =>
      VynAni3D.moveY(girl, HOP_METRES, HOP_HALF_MS, this, null, () => VynAni3D.moveToY(girl, 0, HOP_HALF_MS)),
    );
  }

  private payDiamond(bubble: Piece): void {
    playAnimator(bubble, BubbleAni.retract);
    Effect3D.ins.play_zuanshi(bubble.worldPosition);
    this.diamondSumNum += 1;
    this.flyDiamond(bubble);
    GameData.Sound.playSoundByID(SoundId.diamond);
    const sign = bubble.parent?.find('sign', Node3D);
    if (sign) sign.active = false; // it would hide her from the camera that films the dance
    const gem = bubble.parent?.find(GEMS[bubble.name], Node3D);
    if (!gem) return;
    Effect3D.ins.play_zuanshi(gem.worldPosition);
    gem.destroy();
  }

  /**
   * Animates a diamond to the HUD, which counts it when it lands. Diamonds overtake each other, so each brings the
   * latest sum.
   */
  private flyDiamond(bubble: Piece): void {
    const { x, y } = getPosToScreen(bubble.worldPosition, this.role.camera);
    const from = { x, y: y - 150 };
    const icon = 'Game/UI/img_icon_money_01.png';
    const count = () => VynEvent.notify(GameEvent.updateDiamond, [this.diamondSumNum]);
    VynCurrency.Diamond.playGetHeapAni(null, 1, [49, 45], icon, from, { x: 65, y: 70 }, null, count, false);
  }
}

/** The callback that lets her run on, with the arguments for `MoveForward`. */
type GoOn = (how: [MoveForwardArgs]) => void;

const HOP_DELAY_MS = 50;
const HOP_HALF_MS = 50;
const HOP_METRES = 0.2;

/** The player is praised whenever the number of right bubbles in a row is a multiple of this. */
export const PRAISED_STREAK = 10;

/** The gem above each bubble of a step. */
const GEMS: Record<string, string> = {
  paopao01: 'rubin (1)',
  'paopao01 (1)': 'rubin',
  'paopao01 (2)': 'rubin (2)',
};
