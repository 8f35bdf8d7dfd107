import type { Box, Label, Picture, Point } from '#engine';
import { PlayerData } from '../framework/playerData';
import { stage } from '../framework/stage';
import { bounce } from './praise';

/** A counter of the player's gold: its coin and its number. */
export class Purse {
  private static readonly all: Purse[] = [];

  /** The counter that coins fly to: the last one that is shown lies above the others. */
  static get top(): Purse | undefined {
    return [...Purse.all].reverse().find(({ coin }) => isShown(coin));
  }

  constructor(
    private readonly coin: Picture,
    private readonly number: Label,
    private readonly textOf: (gold: number) => string = String,
  ) {
    Purse.all.push(this);
    this.show();
    stage.on('UpdateGold', this, this.show);
  }

  show(): void {
    this.number.text = this.textOf(PlayerData.Gold);
    this.number.scale(Math.min(1, NUMBER_WIDTH / this.number.width));
  }

  /** The middle of its coin, on the stage. */
  get place(): Point {
    return this.coin.toStage({ x: this.coin.width / 2, y: this.coin.height / 2 });
  }

  jump(): void {
    bounce(this.coin);
  }
}

/** Longer numbers get smaller. */
const NUMBER_WIDTH = 112;

function isShown(box: Box): boolean {
  for (let node: Box | null = box; node; node = node.parent as Box | null) if (!node.visible) return false;
  return box.live;
}
