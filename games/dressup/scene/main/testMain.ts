import { beforeAll, beforeEach } from 'vitest';
import { fingers, stage, storage } from '#engine';
import { runMs, runMsWithTimers, type TestHall, tap } from '#testing';
import { EventManager } from '../../core/eventManager';
import { GameManager } from '../../core/gameManager';
import { gState } from '../../core/gState';
import { ModelManager } from '../../core/modelManager';
import { screens } from '../../core/screens';
import { UIManager } from '../../core/uiManager';
import type { MainScene } from '../MainScene';
import { openScreens } from '../testScreens';

export let hall: TestHall;
export let main: MainScene;
export const manager = GameManager.getIns();
export const events = EventManager.getIns();

/** Plays the main scene without its dialogs, on the real SDK and the hall's host. Each test begins on the home screen. */
export function useMainScene(): void {
  beforeAll(openMain);
  beforeEach(showStart);
}

async function openMain(): Promise<void> {
  hall = await openScreens();
  let isOpen = false;
  const open = () => screens.open(UIManager.MAIN, true, null, () => (isOpen = true));
  void ModelManager.getIns().preLoad(open, () => {});
  while (!isOpen) await runMsWithTimers(100);
  const scripts = stage.children.flatMap((screen) => screen.scripts);
  main = scripts.find((script) => 'painting' in script) as MainScene;
}

async function showStart(): Promise<void> {
  await hall.playAds();
  storage.clear();
  Object.assign(manager, { record: undefined, specialLevel: 0, isTrail: false });
  manager.gameInfo.popSignTime = Date.now();
  events.emit(EventManager.EVENT_INIT, 1);
  runMs(2500);
}

/** Goes from the home screen to the first tiles. */
export function begin(): void {
  events.emit(EventManager.EVENT_START);
  runMs(2000);
}

export function pick(item: number): void {
  main.choosers.onChooseClick(main.choosers.chooseArr.indexOf(item));
}

export function drag(x: number, y: number, dx: number, dy: number): void {
  fingers.press(1, x, y);
  fingers.move(1, x + dx, y + dy);
  fingers.lift(1, x + dx, y + dy);
}

export function next(): void {
  tap(main.owner.btn_next);
  runMs(1000);
}

/** Plays a level up to her reaction, without painting: the bot tests that. */
export function dress({ modelId, colorId, patternId, jewelryId }: typeof FIRST_OUTFIT): void {
  if (main.gameState === gState.CLOTH_CHOOSE) {
    pick(modelId);
    next();
  }
  pick(colorId);
  next();
  main.nextStep();
  runMs(1000);
  pick(patternId);
  next();
  main.nextStep();
  runMs(1000);
  pick(jewelryId);
  next();
}

/** The outfit that the first level asks for, with an accessory that is free. */
export const FIRST_OUTFIT = { modelId: 1, colorId: 2, patternId: 1, jewelryId: 1 };
