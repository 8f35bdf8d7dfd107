import { clock, MathUtils, pop } from '#engine';
import type { ZombieScript } from '../battle/zombieScript';
import { plugins } from '../framework/plimsyCenter';
import { stage } from '../framework/stage';
import type { BattleLayout } from '../layouts';

/** The bar under the clock: the name of the giants that have come, and their health together. */
export class GiantBar {
  private giants: ZombieScript[] = [];
  private shown = 1;

  constructor(private readonly view: BattleLayout) {
    stage.on('giant', this, this.welcome);
    this.hide();
  }

  hide(): void {
    this.giants = [];
    this.view.giant.visible = false;
  }

  /** Called in every frame. */
  update(): void {
    if (!this.giants.length) return;
    const health = this.giants.reduce((sum, giant) => sum + giant.health, 0) / this.giants.length;
    this.shown = MathUtils.damp(this.shown, health, DRAIN_PER_SECOND, clock.delta / 1000);
    this.view.giantLeft.width = Math.max(1, BAR_WIDTH_UNITS * this.shown);
    if (!plugins.game.state || (health <= 0 && this.shown < 0.02)) this.hide();
  }

  private welcome(giant: ZombieScript): void {
    this.giants = [...this.giants.filter(({ hp }) => hp > 0), giant];
    this.shown = 0; // the bar fills up at first
    this.view.giantName.text = `${NAMES[giant.zombieType] ?? '巨人'}${this.giants.length > 1 ? ` x${this.giants.length}` : ''}`;
    this.view.giant.visible = true;
    pop(this.view.giant, 0.3, 400);
  }
}

/** The names of giants, by their types. */
const NAMES: Record<number, string> = { 11: '汉堡巨人', 12: '泳圈巨人' };
const BAR_WIDTH_UNITS = 352;
const DRAIN_PER_SECOND = 13;
