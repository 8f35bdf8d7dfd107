import { clock, MathUtils, stage } from '#engine';
import { GameData } from '../framework/gameData';
import { plugins } from '../framework/plimsyCenter';
import { PlimsyTools } from '../framework/plimsyTools';
import type { BattleLayout } from '../layouts';

/** The warning of a zombie that is about to reach the player: the edges glow, a mark stands over it, and the heart beats. */
export class DangerSign {
  private sinceBeatMs = HEARTBEAT_MS;

  constructor(private readonly view: BattleLayout) {
    this.hide();
  }

  hide(): void {
    this.sinceBeatMs = HEARTBEAT_MS;
    this.view.danger.visible = this.view.alarm.visible = false;
    this.view.life.scale(1);
  }

  /** Called in every frame. */
  update(): void {
    const zombie = plugins.game.state && !plugins.game.Death ? plugins.game.nextArrival : undefined;
    if (!zombie || zombie.framesLeft >= WARNING_FRAMES) {
      this.hide();
      return;
    }
    if (GameData.gamePause) return;
    if (this.sinceBeatMs >= HEARTBEAT_MS) {
      this.sinceBeatMs = 0;
      PlimsyTools.playSound('danger');
    }
    const beat = 1 - this.sinceBeatMs / HEARTBEAT_MS;
    this.sinceBeatMs += clock.delta;
    this.view.danger.set({ visible: true, alpha: 0.35 + 0.65 * beat });
    const { x, y } = PlimsyTools.worldToScreenPoint(GameData.camera, zombie.headPosition);
    this.view.alarm.set({
      visible: true,
      x: MathUtils.clamp(x, MARGIN_UNITS.x, stage.width - MARGIN_UNITS.x),
      y: MathUtils.clamp(y - ABOVE_HEAD_UNITS, MARGIN_UNITS.top, stage.height - MARGIN_UNITS.bottom),
    });
    this.view.alarm.scale(1 + 0.25 * beat);
    this.view.life.scale(1 + 0.25 * beat);
  }
}

/** The time from the warning until the zombie reaches the player. */
const WARNING_FRAMES = 150;
const HEARTBEAT_MS = 750;
/** The distance of the mark above a zombie's head: it leaves room for the health bar. */
const ABOVE_HEAD_UNITS = 50;
/** The least distances of the mark from the edges of the stage. */
const MARGIN_UNITS = { x: 50, top: 230, bottom: 300 };
