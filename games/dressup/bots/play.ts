import { fingers, stage } from '#engine';
import { withDice } from '#tools';
import { EventManager } from '../core/eventManager';
import { GameManager } from '../core/gameManager';
import { gState } from '../core/gState';
import { LevelData } from '../core/levelData';
import type { MainScene } from '../scene/MainScene';
import { mainScene, runFrames } from './headless';
import { Player, type Skill } from './player';

/** The seconds that it took to paint a part of a garment; infinity if that was never painted. */
export interface Strokes {
  /** The part after which the next step may begin. */
  enough: number;
  /** Nine tenths. */
  almostAll: number;
}

/** Brings a garment of colour 2 and pattern 1 to the hanger, and the tool to the finger. */
export function prepare(main: MainScene, garment: number, tool: 'spray' | 'roller'): void {
  main.gameInit(1);
  runFrames(WALK_FRAMES);
  main.gameStart();
  runFrames(SLIDE_FRAMES);
  main.choosers.dressCloth(garment);
  next(main);
  main.painting.colorCloth(2);
  next(main);
  if (tool === 'spray') return;
  next(main);
  main.painting.brushCloth(1);
  next(main);
}

/** Paints the garment on the hanger with the tool of the current step, until `isDone` or for a minute. */
export function paint(main: MainScene, skill: Skill, isDone = (strokes: Strokes) => strokes.almostAll < 60): Strokes {
  const player = new Player(skill, main);
  const strokes = { enough: Number.POSITIVE_INFINITY, almostAll: Number.POSITIVE_INFINITY };
  let [x, y] = [stage.width / 2, stage.height / 2];
  fingers.press(1, x, y);
  for (let frame = 1; frame <= LONGEST_PAINTING_FRAMES && !isDone(strokes); frame += 1) {
    const move = player.move();
    x += move.x;
    y += move.y;
    fingers.move(1, x, y);
    runFrames(1);
    if (main.owner.btn_next.visible) strokes.enough = Math.min(strokes.enough, frame / 60);
    if (main.room.garment.paintedFraction > 0.9) strokes.almostAll = frame / 60;
  }
  fingers.lift(1, x, y);
  return strokes;
}

export interface Outcome {
  garment: number;
  /** The seconds that each tool took. */
  spray: number;
  roll: number;
  seconds: number;
  stars: number | 'not free';
}

/** Plays a level as a player who picks what she asks for, and taps nothing that costs a video. The same `seed` gives the same game. */
export function play(level: number, skill: Skill, seed: number): Outcome {
  return withDice(seed, () => playOnce(level, skill));
}

function playOnce(level: number, skill: Skill): Outcome {
  const main = mainScene();
  const wanted = LevelData[level - 1];
  const manager = GameManager.getIns();
  const isEnough = ({ enough }: Strokes) => enough < 60;
  let frames = 0;
  const pass = (count: number) => {
    frames += count;
    runFrames(count);
  };
  const pick = (item: number) => {
    const index = main.choosers.chooseArr.indexOf(item);
    pass(LOOK_FRAMES);
    main.choosers.onChooseClick(index);
    pass(LOOK_FRAMES);
    const { spAd } = main.choosers.dealtTiles[index];
    return !spAd.visible;
  };
  const step = () => {
    main.nextStep();
    pass(SLIDE_FRAMES);
  };
  main.gameInit(level);
  pass(WALK_FRAMES);
  EventManager.getIns().emit(EventManager.EVENT_START);
  pass(SLIDE_FRAMES);
  const free = [pick(wanted.modelId)];
  step();
  free.push(pick(wanted.colorId));
  step();
  const spray = paint(main, skill, isEnough).enough;
  step();
  free.push(pick(wanted.patternId));
  step();
  const roll = paint(main, skill, isEnough).enough;
  step();
  pick(1);
  step();
  const isOver = main.gameState === gState.RESULT && free.every(Boolean);
  const seconds = frames / 60 + spray + roll + ENDING_SECONDS;
  return { garment: wanted.modelId, spray, roll, seconds, stars: isOver ? manager.score : 'not free' };
}

/** The time in which she walks in. */
const WALK_FRAMES = 140;
/** The time for which the camera and the panels move between two steps. */
const SLIDE_FRAMES = 110;
/** The time for which a player looks before he taps. */
const LOOK_FRAMES = 40;
/** The time from the last step to the result: the camera returns, and the girl gets her stars and reacts. */
const ENDING_SECONDS = 8;
const LONGEST_PAINTING_FRAMES = 60 * 60;

function next(main: MainScene): void {
  main.nextStep();
  runFrames(SLIDE_FRAMES);
}
