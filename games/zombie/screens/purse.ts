import type { Box, Label, Picture, Point } from '#engine';
import { PlayerData } from '../framework/playerData';
import { stage } from '../framework/stage';
import { bounce } from './praise';

/** A counter of the player's gold. Its coin jumps when the number grows. */
export class Purse {
  /** The counters of all screens. A later one lies above the earlier ones. */
  private static readonly all: Purse[] = [];

  private gold = PlayerData.Gold;

  constructor(
    private readonly coin: Picture,
    private readonly number: Label,
    private readonly textOf: (gold: number) => string = String,
  ) {
    this.show();
    stage.on('UpdateGold', this, this.show);
    Purse.all.push(this);
  }

  /** The counter that the player sees. */
  static get top(): Purse {
    const [home] = Purse.all;
    return Purse.all.reduce((top, purse) => (isSeen(purse.coin) ? purse : top), home);
  }

  show(): void {
    if (PlayerData.Gold > this.gold) this.jump();
    this.gold = PlayerData.Gold;
    this.number.text = this.textOf(PlayerData.Gold);
  }

  /** The middle of the counter's coin on the stage. */
  get coinPosition(): Point {
    return this.coin.toStage({ x: this.coin.width / 2, y: this.coin.height / 2 });
  }

  jump(): void {
    bounce(this.coin);
  }
}

function isSeen(node: Box): boolean {
  return node.visible && (!node.parent || isSeen(node.parent as Box));
}
