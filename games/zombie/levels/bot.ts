/*
 * Plays one battle by bot: `play` puts the level and trial gun into shared game state and shows
 * the screen, then a `Battle` drags one simulated finger and steps the engine until the game-over
 * event or the frame limit. Battles share `PlayerData`, `GameData` and `plugins.game`, so they
 * have to run one after another.
 */
import { FRAME, fingers, type Scene3D, step } from '#engine';
import { withDice } from '#tools';
import { GameData } from '../framework/gameData';
import { type GunEntry, PlayerData } from '../framework/playerData';
import { plugins } from '../framework/plimsyCenter';
import { stage } from '../framework/stage';
import type { uiBattle } from '../screens/uiBattle';
import { Player, type Skill } from './player';

export interface Outcome {
  won: boolean;
  kills: number;
  seconds: number;
  bullets: number;
  /** The most zombies that were there at once. */
  crowd: number;
  /** In how many seconds the nearest zombie would have arrived, when it was closest. */
  margin: number;
}

/** In frames. */
const LONGEST = 60 * 240;

/** Plays a level once, with any gun. The same `seed` gives the same battle. */
export function play(screen: uiBattle, level: number, gun: GunEntry, skill: Skill, seed: number): Outcome {
  return withDice(seed, () => {
    PlayerData.Level = level;
    GameData.tryGun = gun;
    plugins.game.changeGun();
    plugins.game.start();
    screen.onShow();
    const outcome = new Battle(screen, skill).toItsEnd();
    screen.onHide();
    plugins.game.restart();
    return outcome;
  });
}

class Battle {
  private won?: boolean;
  private bullets = 0;
  private crowd = 0;
  private margin = Number.POSITIVE_INFINITY;

  constructor(
    private readonly screen: uiBattle,
    private readonly skill: Skill,
  ) {}

  toItsEnd(): Outcome {
    stage.on('GameOver', this, (success: boolean) => {
      this.won = success;
    });
    stage.on('shootWithCross', this, () => {
      this.bullets += 1;
    });
    const frames = this.play();
    // Without this, events of the next battle would still reach this one's handlers.
    stage.offAll(this);
    // `won` is still undefined if the frame limit ended the battle, which then counts as lost
    // after 14400 / 60 = 240 seconds.
    const { won = false, bullets, crowd, margin } = this;
    return { won, kills: GameData.killZombie, seconds: frames / 60, bullets, crowd, margin };
  }

  private play(): number {
    const player = new Player(this.skill, GameData.scene as Scene3D, this.screen._view.crosshair);
    let [frames, x, y] = [0, 360, 900];
    fingers.press(1, x, y);
    for (; this.won === undefined && frames < LONGEST; frames += 1) {
      const move = player.move();
      // Moves are offsets, so they add up to the finger's position, which is set before the step.
      x += move.x;
      y += move.y;
      fingers.move(1, x, y);
      step(FRAME);
      this.crowd = Math.max(this.crowd, GameData.ObjectList.children.length);
      // With no zombie on its way, infinity leaves the minimum as it is; 90 frames left give 1.5
      // seconds.
      this.margin = Math.min(this.margin, (plugins.game.nextArrival?.framesLeft ?? Number.POSITIVE_INFINITY) / 60);
    }
    fingers.loseAll();
    return frames;
  }
}
