import { Box, eases, Label, Picture, type Point, tweens } from '#engine';
import type { ZombieScript } from '../battle/zombieScript';
import { GameData } from '../framework/gameData';
import { PlimsyTools } from '../framework/plimsyTools';
import { stage } from '../framework/stage';
import type { BattleLayout } from '../layouts';
import { packagePicture } from './packagePicture';
import { throwStars } from './praise';

/** The shout for a zombie that is killed by a shot in the head. The more such kills come in a row, the bigger it gets. */
export class HeadShotRow {
  private length = 0;
  private shout?: Box;

  constructor(private readonly view: BattleLayout) {
    stage.on('kill', this, (zombie: ZombieScript, isHeadShot: boolean) => {
      if (isHeadShot) this.add(PlimsyTools.worldToScreenPoint(GameData.camera, zombie.headPosition));
      else this.end();
    });
  }

  /** Ends the row: a zombie was killed by another shot, or a battle begins. */
  end(): void {
    this.length = 0;
  }

  private add({ x, y }: Point): void {
    const { guide, numbers } = this.view;
    this.length += 1;
    const step = Math.min(this.length, LONGEST_ROW_SHOTS) - 1;
    this.shout?.destroy();
    const shout = numbers.add(new Box().set({ x, y, touchable: false }));
    this.shout = shout;
    const word = shout.add(new Picture().set({ picture: packagePicture('battle_headshot'), anchor: 0.5 }));
    if (step) {
      const count = shout.add(this.count(COUNT_COLORS[step - 1]));
      word.x = -count.width / 2;
      count.x = WORD_WIDTH_UNITS / 2 - count.width / 2 - COUNT_OVERLAP_UNITS;
    }
    shout.scale(0.3);
    const size = 1 + 0.08 * step;
    const position = {
      x: Math.max(SIDE_MARGIN_UNITS, Math.min(x, stage.width - SIDE_MARGIN_UNITS)),
      y: guide.visible ? SHOUT_BELOW_HINT_Y_UNITS : SHOUT_Y_UNITS,
    };
    const small = { scaleX: 0.6 * size, scaleY: 0.6 * size, alpha: 0 };
    const leave = () => tweens.to(shout, small, LEAVE_MS, { delay: REST_MS, done: () => shout.destroy() });
    tweens.to(shout, position, COME_MS, { ease: eases.quadOut }); // without a swing, which would reach the giants' health
    tweens.to(shout, { scaleX: size, scaleY: size }, COME_MS, { ease: eases.backOut, done: leave });
    if (!step) return;
    throwStars(numbers, position, 2 * step);
    PlimsyTools.playSound(`row${step}`);
  }

  private count(color: number): Label {
    const look = { bold: true, size: 60, outline: 10, outlineColor: 0x4a3b86, anchorX: 0, anchorY: 0.5 };
    return new Label().set({ ...look, color, text: `x${this.length}`, y: 4, rotation: -6 });
  }
}

const COME_MS = 220;
const REST_MS = 450;
const LEAVE_MS = 300;
/** The y of the shout: in the sky, above all zombies and below the giants' health. */
const SHOUT_Y_UNITS = 345;
/** The y of the shout while the hint on how to shoot is there. */
const SHOUT_BELOW_HINT_Y_UNITS = 420;
const SIDE_MARGIN_UNITS = 230;
const WORD_WIDTH_UNITS = 200;
/** The overlap of the count of head shots with the word. */
const COUNT_OVERLAP_UNITS = 14;
/** From this length of a row on, the shout gets no bigger, and its note no higher. */
const LONGEST_ROW_SHOTS = 6;
/** The colours of the count of head shots, from the second in a row on. */
const COUNT_COLORS = [0xffe45c, 0xffc02e, 0xff9a3c, 0xff7350, 0xff5470];
