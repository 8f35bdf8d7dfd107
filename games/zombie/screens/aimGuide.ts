import { type Box, eases, type Point, stage } from '#engine';
import { GameData } from '../framework/gameData';
import { PlayerData } from '../framework/playerData';
import { plugins } from '../framework/plimsyCenter';
import { PlimsyTools } from '../framework/plimsyTools';
import type { BattleLayout } from '../layouts';

/** In frames: for how long a player may do nothing before he is shown how to shoot; a beginner gets help at once. */
const PATIENCE = 240;
const BEGINNER = 20;
/** In frames: the hand presses, drags and rests. */
const [PRESS, DRAG, REST] = [15, 50, 25];

/** Shows how to shoot: a hand drags the crosshair to the nearest zombie, until the player does it himself. */
export class AimGuide {
  private idle = 0;
  private frame = 0;

  constructor(private readonly view: BattleLayout) {
    this.reset();
    stage.on('shootWithCross', this, this.reset);
  }

  /** The player is busy. */
  reset(): void {
    this.idle = this.frame = 0;
    this.view.guide.visible = false;
  }

  /** Once in each frame. */
  update(): void {
    if (GameData.gamePause) return;
    const target = plugins.game.state && !plugins.game.Death ? nearestHead() : undefined;
    this.idle += target ? 1 : 0;
    const isBeginner = PlayerData.Level === 1 && GameData.killZombie === 0;
    if (target && this.idle > (isBeginner ? BEGINNER : PATIENCE)) this.show(target);
    else this.view.guide.visible = false;
  }

  private show(target: Point): void {
    const { guide, hand, crosshair, dots } = this.view;
    const way = eases.sineInOut(Math.max(0, Math.min((this.frame - PRESS) / DRAG, 1)));
    const [x, y] = [target.x - crosshair.x, target.y - crosshair.y];
    guide.visible = true;
    hand.set({ x: crosshair.x + x * way, y: crosshair.y + y * way });
    hand.scale(this.frame < PRESS ? 1.25 - (0.25 * this.frame) / PRESS : 1);
    for (const [i, dot] of (dots.children as Box[]).entries()) {
      const part = (i + 1) / (dots.children.length + 1);
      dot.set({ x: crosshair.x + x * part, y: crosshair.y + y * part });
    }
    this.frame = (this.frame + 1) % (PRESS + DRAG + REST);
  }
}

/** The place on the stage of the nearest living zombie's head. */
function nearestHead(): Point | undefined {
  const { nextArrival } = plugins.game;
  return nextArrival && PlimsyTools.worldToScreenPoint(GameData.camera, nextArrival.headPlace);
}
