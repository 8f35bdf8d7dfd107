/*
 * Plays the steps of a level through taps, drags, simulated time and videos, and checks what the
 * tile choosers make of them: picks, unlocks, the selection frame, scrolling and hints. The tests
 * share `main` and `manager`, from which they read the outcome. `pick` takes an item's number, not
 * a tile's index, so a tile is first looked up in `chooseArr`. Each step deals that list anew, so
 * it has to be read after `next()`.
 */
import { expect, test, vi } from 'vitest';
import { Box, fingers, storage, Touch } from '#engine';
import { runMs, runMsWithTimers } from '#testing';
import { EventManager } from '../../core/eventManager';
import { gState } from '../../core/gState';
import { Pulse } from '../Pulse';
import { Slide } from './choosers';
import { begin, drag, events, hall, main, manager, next, pick, useMainScene } from './testMain';

useMainScene();

test('a locked tile costs a video, which unlocks it for good, picks it and adds a point', async () => {
  begin();
  pick(1);
  next();
  // Index 5 is beyond the three free tiles, so its item costs a video as long as the record
  // doesn't list it.
  const locked = main.choosers.chooseArr[5];
  hall.host.adEnding = 'unrewarded';
  pick(locked);
  await hall.playAds();
  expect({ colorId: main.colorId, color: manager.gameInfo.color, isNextShown: main.owner.btn_next.visible }).toEqual({
    colorId: -1,
    color: [1, 2, 3],
    isNextShown: false,
  });
  hall.host.adEnding = 'rewarded';
  pick(locked);
  await hall.playAds();
  // Read from the storage, not from the manager, to prove that the unlock was saved as well.
  const { color } = JSON.parse(storage.get('mmCloth_wnt') ?? '');
  expect({ colorId: main.colorId, color, score: manager.score }).toEqual({
    colorId: locked,
    color: [1, 2, 3, locked],
    score: 2,
  });
});

test('a video that ends after its tiles have gone still unlocks, but picks nothing', async () => {
  begin();
  pick(1);
  next();
  const locked = main.choosers.chooseArr[5];
  hall.host.adEnding = 'late';
  pick(locked);
  await runMsWithTimers(9000); // the SDK gives up waiting
  // Colour 2 is owned, so the level goes on to spraying. That state has no choice, which is how
  // the late reward notices that its step is over.
  pick(2);
  next();
  await hall.playAds();
  hall.host.adEnding = 'rewarded';
  expect({ colorId: main.colorId, gameState: main.gameState, score: manager.score }).toEqual({
    colorId: 2,
    gameState: gState.SPRAY,
    score: 2,
  });
  // The reward adds the item and saves before it compares the deal and the state, so leaving the
  // step doesn't lose it.
  expect(manager.gameInfo.color).toContain(locked);
});

test('only the next button ends the choice of a colour', () => {
  begin();
  pick(1);
  next();
  pick(2);
  drag(300, 700, 0, 100);
  expect(main.gameState).toBe(gState.SPRAY_CHOOSE);
  next();
  expect(main.gameState).toBe(gState.SPRAY);
});

test('the frame of a choice stays where the last tap was; a tile counts in its own step only', () => {
  begin();
  // Kept now because `dealtTiles` gives the other panel's tiles once the colours are to be chosen.
  const garment = main.choosers.dealtTiles[1];
  const item = main.owner.item4;
  item.emit('click', new Touch(1));
  pick(main.choosers.chooseArr[1]);
  const { modelId } = main;
  next();
  garment.emit('click', new Touch(1));
  const [row, items] = [main.owner.boxBtn1.content, main.owner.boxBtn2].map((panel) => panel.getChild('box_xz', Box));
  // The garment was on tile 1, so its frame is at 170 * 1 - 11 = 159. The click on that old tile
  // leaves the colour at -1.
  expect({ modelId: main.modelId, colorId: main.colorId, rowX: row.x, isRowShown: row.visible }).toEqual({
    modelId,
    colorId: -1,
    rowX: 159,
    isRowShown: true,
  });
  pick(main.choosers.chooseArr[6]);
  // Tile 6 is in column 1 of the second row: 143 * 1 - 8 = 135.
  expect({ x: items.x, y: items.y, alpha: items.alpha }).toEqual({ x: 135, y: 104, alpha: 1 }); // its video is still to be watched
  pick(main.choosers.chooseArr[2]);
  expect({ x: items.x, y: items.y }).toEqual({ x: 278, y: -6 });
});

test('the row of garments is dragged to its last tile, and stands at its first again in the next level', () => {
  begin();
  const { boxBtn1 } = main.owner;
  const lastTile = () => main.choosers.dealtTiles[11].toStage({ x: 78, y: 78 }).x;
  const { x, y } = main.choosers.dealtTiles[2].toStage({ x: 78, y: 78 });
  fingers.press(1, x, y);
  for (let distance = 0; distance <= 1500; distance += 50) fingers.move(1, x - distance, y);
  fingers.lift(1, x - 1500, y);
  runMs(1500);
  // The drag began on a tile, yet must not count as a pick.
  expect({ isLastTileShown: lastTile() < 720, modelId: main.modelId }).toEqual({ isLastTileShown: true, modelId: -1 });
  events.emit(EventManager.EVENT_INIT, 2);
  runMs(2500);
  begin();
  expect(boxBtn1.position).toBe(0);
});

test('whoever hesitates before the tiles is shown the right one, in every regular level, unless it has been scrolled away', () => {
  // With a completed level he is no newcomer, so after a pick no hint follows, not even to the
  // next button.
  manager.gameInfo.completeness = [3];
  begin();
  const { guide, boxBtn1, btn_next } = main.owner;
  runMs(2500);
  expect(guide.active).toBe(true);
  const { x, y } = boxBtn1.toStage({ x: 400, y: 80 });
  for (const [distance, isShown] of [
    [-60, true],
    [-1500, false],
    [1500, true],
  ] as const) {
    drag(x, y, distance, 0);
    expect(guide.active).toBe(false);
    runMs(3500);
    expect(guide.active).toBe(isShown);
  }
  pick(1);
  runMs(2500);
  expect({ isHintShown: guide.active, isNextShown: btn_next.visible }).toEqual({
    isHintShown: false,
    isNextShown: true,
  });
  events.emit(EventManager.EVENT_SKIP_SPECIAL, 4);
  runMs(6000);
  expect(guide.active).toBe(false);
});

test('a newcomer who has picked something else is shown what she wishes, and then the next button', () => {
  begin();
  const { choosers, guide, owner } = main;
  const pointAt = vi.spyOn(guide, 'pointAtButton');
  const wished = choosers.chooseArr.indexOf(manager.levelInfo.modelId);
  // Her wish is on one of the first three tiles, so the remainder gives another free one: 2 leads
  // to 0.
  pick(choosers.chooseArr[(wished + 1) % 3]);
  runMs(2500);
  expect(pointAt.mock.lastCall).toEqual([choosers.dealtTiles[wished]]);
  pick(choosers.chooseArr[wished]);
  runMs(2500);
  expect(pointAt.mock.lastCall).toEqual([owner.btn_next]);
});

test.each([
  ['her accessory', 2, 1, true],
  ['any free one, if hers costs a video', 9, 0, false],
  ['any free one, if she wants none', 0, 0, false],
])('the hint points at %s', (_, jewelryId, expected, pulses) => {
  begin();
  manager.levelInfo.jewelryId = jewelryId;
  main.changeGameState(gState.JEWELRY_CHOOSE);
  // Puts the deal's target, item 1, on tile 0. So each tile i holds item i + 1, and accessory 2 is
  // on tile 1, while 9 is on tile 8, beyond the free ones.
  vi.spyOn(Math, 'random').mockReturnValueOnce(0);
  main.choosers.changeBtnSkin(1, 'c');
  main.choosers.selectTween(Slide.ACCESSORIES);
  const pointAt = vi.spyOn(main.guide, 'pointAtButton');
  runMs(3000);
  expect(pointAt.mock.calls.map(([tile]) => main.choosers.dealtTiles.indexOf(tile as never))).toEqual([expected]);
  expect(main.owner.wishCard.getScript(Pulse) !== null).toBe(pulses);
});
