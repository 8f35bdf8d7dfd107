import { FRAME, fingers, type Scene3D, step } from '#engine';
import { mean, randomNormal, withDice } from '#tools';
import { GameData } from '../framework/gameData';
import { type GunEntry, PlayerData } from '../framework/playerData';
import { plugins } from '../framework/plimsyCenter';
import { stage } from '../framework/stage';
import { UiData } from '../framework/uiData';
import type { uiBattle } from '../screens/uiBattle';
import { Player, type Skill } from './player';

export interface Outcome {
  won: boolean;
  kills: number;
  seconds: number;
  /** The longest time without a zombie before the last one came, in seconds. */
  idle: number;
  /** The average number of living zombies in the first, the second and the last third of the time in which zombies come. */
  crowds: [number, number, number];
  /** The fewest seconds until a zombie would have reached the player, in the last third of the battle. */
  margin: number;
  /** The least distance of a zombie in the last third of the battle, in metres. */
  nearest: number;
  bullets: number;
}

/** Plays a level once, with any gun. The same `seed` gives the same battle. */
export function play(level: number, skill: Skill, seed: number, gun: GunEntry): Outcome {
  const screen = UiData.uiGame;
  return withDice(seed, () => {
    PlayerData.Level = level;
    GameData.tryGun = gun;
    plugins.game.changeGun();
    plugins.game.start();
    screen.onShow();
    const outcome = new Battle(screen, inForm(skill)).toItsEnd();
    screen.onHide();
    plugins.game.restart();
    return outcome;
  });
}

/** The skill in one battle: nobody plays equally well each time. */
function inForm({ reaction, hand, error, heads }: Skill): Skill {
  const form = Math.exp(FORM_DEVIATION * randomNormal());
  return { reaction: reaction / form, hand: hand * form, error: error / form, heads: Math.min(1, heads * form) };
}

/** A battle that a bot plays, with the notes for its outcome. */
class Battle {
  private won?: boolean;
  private bullets = 0;
  /** The zombie that was next to arrive in every frame: the seconds that it would have taken, and its distance. */
  private readonly threats: { seconds: number; distance: number }[] = [];
  /** The number of living zombies in every frame. */
  private readonly living: number[] = [];
  /** The frame in which the last zombie came. */
  private full = 0;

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
    this.play();
    stage.offAll(this);
    const { won = false, bullets, idle, crowds } = this;
    const seconds = this.living.length / 60;
    return { won, kills: GameData.killZombie, seconds, idle, crowds, ...this.closeness, bullets };
  }

  private play(): void {
    const player = new Player(this.skill, GameData.scene as Scene3D, this.screen._view.crosshair);
    let [x, y] = [360, 900];
    fingers.press(1, x, y);
    while (this.won === undefined && this.living.length < LONGEST_BATTLE_FRAMES) {
      const move = player.move();
      x += move.x;
      y += move.y;
      fingers.move(1, x, y);
      step(FRAME);
      this.note();
    }
    fingers.loseAll();
  }

  private note(): void {
    const { zombieControlList: zombies } = plugins.game;
    const isAnyoneToCome = GameData.zombieCount > 0 && GameData.killZombie + GameData.zombieCount > zombies.length;
    this.living.push(zombies.length - GameData.killZombie);
    if (isAnyoneToCome) this.full = this.living.length;
    const { nextArrival: next } = plugins.game;
    if (next) this.threats.push({ seconds: next.framesLeft / 60, distance: next.distance });
  }

  private get idle(): number {
    let longest = 0;
    let now = 0;
    for (const living of this.living.slice(this.living.indexOf(1), this.full)) {
      now = living ? 0 : now + 1;
      longest = Math.max(longest, now);
    }
    return longest / 60;
  }

  private get closeness(): Pick<Outcome, 'margin' | 'nearest'> {
    const end = this.threats.slice((2 * this.threats.length) / 3);
    return {
      margin: Math.min(...end.map(({ seconds }) => seconds)),
      nearest: Math.min(...end.map(({ distance }) => distance)),
    };
  }

  private get crowds(): Outcome['crowds'] {
    const third = this.full / 3;
    return [0, 1, 2].map((i) => mean(this.living.slice(i * third, (i + 1) * third))) as Outcome['crowds'];
  }
}

const LONGEST_BATTLE_FRAMES = 60 * 240;
/** The standard deviation of the logarithm of a player's form in a battle. */
const FORM_DEVIATION = 0.25;
