import type { Label, Picture, Point } from '#engine';
import { PlayerData } from '../framework/playerData';
import { stage } from '../framework/stage';
import { bounce } from './praise';

/** A counter of the player's gold. Its coin jumps when the number grows. */
export class Purse {
  private gold = PlayerData.Gold;

  constructor(
    private readonly coin: Picture,
    private readonly number: Label,
    private readonly textOf: (gold: number) => string = String,
  ) {
    this.show();
    stage.on('UpdateGold', this, this.show);
  }

  show(): void {
    if (PlayerData.Gold > this.gold) this.jump();
    this.gold = PlayerData.Gold;
    this.number.text = this.textOf(PlayerData.Gold);
    this.number.scale(Math.min(1, LARGEST_NUMBER_UNITS / this.number.width));
  }

  /** The middle of the counter's coin on the stage. */
  get coinPosition(): Point {
    return this.coin.toStage({ x: this.coin.width / 2, y: this.coin.height / 2 });
  }

  jump(): void {
    bounce(this.coin);
  }
}

/** The width above which the number is scaled down. */
const LARGEST_NUMBER_UNITS = 112;
