import { Box, eases, Label, Shape, tweens } from '#engine';
import { Slide } from '../slide';
import { ads, isOnHost, moreAds } from './debugAds';
import { actions, restoreSwitches, switches, versions } from './debugSwitches';

/* The two lists of the developer menu. `window` shows the part of its list that there is room for. */

/** Fills the page with the switches. Returns whether they were stored by an earlier start. */
export function InitScroll0(window: Box): boolean {
  const list = scrolling(window);
  const isStored = restoreSwitches(list);
  Addscroll0ItemEvent(list);
  for (const [name, text] of Object.entries(versions())) list.find(`versionInfo/${name}`, Label)?.set({ text });
  stack(list);
  return isStored;
}

/** Fills the page that shows every kind of ad. */
export function InitScroll1(window: Box): void {
  const list = scrolling(window);
  const group = list.getChild('group', Box);
  Addscroll1ItemEvent(list, { ...ads, moreAd: () => l2_moreAd(list, group, window) });
  Addscroll1ItemEvent(group, moreAds);
  let rows = 0;
  for (const item of list.children as Box[]) {
    if (item === group) continue;
    item.visible = isOnHost(item.name);
    if (!item.visible) continue;
    item.x = 50;
    item.y = ROW_HEIGHT_UNITS * rows;
    rows += 1;
  }
  group.set({ x: 50, y: ROW_HEIGHT_UNITS * rows });
  list.height = Math.max(list.height, rows * ROW_HEIGHT_UNITS - ROW_GAP_UNITS);
}

const ROW_HEIGHT_UNITS = 60;
const ROW_GAP_UNITS = 20;

function Addscroll0ItemEvent(list: Box): void {
  for (const [name, apply] of Object.entries(switches)) {
    const item = list.getChild(name, Box);
    item.on('click', item, () => apply(ClickItemTween(item)));
  }
  for (const [name, act] of Object.entries(actions)) list.find(name, Box)?.on('click', list, act);
}

function Addscroll1ItemEvent(list: Box, acts: Record<string, () => void>): void {
  for (const [name, act] of Object.entries(acts)) ClickEffect(list.getChild(name, Shape), act);
}

function scrolling(window: Box): Box {
  const list = window.getChild('content', Box);
  const slide = new Slide(list, window);
  list.on('down', slide, slide.OnBackDown);
  return list;
}

/** Stacks the items; two narrow ones share a row. */
function stack(list: Box): void {
  let row = -1;
  let hasRoom = false;
  for (const item of list.children as Box[]) {
    const isHalf = item.width < list.width / 2;
    const isSecond: boolean = isHalf && hasRoom;
    if (!isSecond) row += 1;
    item.x = isSecond ? list.width - item.width : 0;
    item.y = ROW_HEIGHT_UNITS * row;
    hasRoom = isHalf && !isSecond;
  }
  list.height = Math.max(list.height, (row + 1) * ROW_HEIGHT_UNITS - ROW_GAP_UNITS);
}

/** Flips a toggle and pulses its square. Returns whether it is on now. */
function ClickItemTween(item: Box): boolean {
  const check = item.getChild('check', Box);
  const square = item.getChild('box', Box);
  check.visible = !check.visible;
  square.scale(1);
  const shrink = () => tweens.to(square, { scaleX: 1, scaleY: 1 }, 150, { ease: eases.elasticOut });
  tweens.to(square, { scaleX: 1.1, scaleY: 1.1 }, 150, { ease: eases.elasticOut, replace: true, done: shrink });
  return check.visible;
}

/** Darkens an item while it is pressed, and runs `act` on a tap. */
function ClickEffect(item: Shape, act: () => void): void {
  const paint = (color: number) => () => {
    item.color = color;
  };
  item.on('down', item, paint(0x999999));
  for (const end of ['up', 'out'] as const) item.on(end, item, paint(0xd4d4d4));
  item.on('click', item, act);
}

/** Shows or hides the group of further ads. */
function l2_moreAd(list: Box, group: Box, window: Box): void {
  const length = group.children.length * ROW_HEIGHT_UNITS;
  group.visible = !group.visible;
  list.height += group.visible ? length : -length;
  if (group.visible) return;
  tweens.stopAll(list);
  list.y = window.height - list.height;
}
