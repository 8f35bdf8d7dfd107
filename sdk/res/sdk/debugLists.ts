import { Box, eases, Label, Shape, tweens } from '#engine';
import { Slide } from '../slide';
import { ads, isOnHost, moreAds } from './debugAds';
import { actions, restoreSwitches, switches, versions } from './debugSwitches';

/** The two lists of the developer menu. `window` shows the part of its list that there is room for. */

/** Fills the page with the switches; answers whether they were stored by an earlier start. */
export function fillSwitches(window: Box): boolean {
  const list = scrolling(window);
  const isStored = restoreSwitches(list);
  for (const [name, apply] of Object.entries(switches)) {
    const item = list.getChild(name, Box);
    item.on('click', item, () => apply(flip(item)));
  }
  for (const [name, act] of Object.entries(actions)) list.find(name)?.on('click', list, act);
  for (const [name, text] of Object.entries(versions())) list.find(`versionInfo/${name}`, Label)?.set({ text });
  stack(list);
  return isStored;
}

/** Fills the page that shows every kind of ad. */
export function fillAds(window: Box): void {
  const list = scrolling(window);
  const group = list.getChild('group', Box);
  for (const [items, acts] of [
    [list, ads],
    [group, moreAds],
  ] as const) {
    for (const [name, act] of Object.entries(acts)) addPress(items.getChild(name, Shape), act);
  }
  let rows = 0;
  for (const item of list.children as Box[]) {
    if (item === group || !isOnHost(item.name)) continue;
    item.visible = true;
    item.x = 50;
    item.y = ROW * rows;
    rows += 1;
  }
  group.set({ x: 50, y: ROW * rows });
  list.height = Math.max(list.height, rows * ROW - GAP);
  addPress(list.getChild('moreAd', Shape), () => toggleMore(list, group, window));
}

const ROW = 60;
const GAP = 20;

function scrolling(window: Box): Box {
  const list = window.getChild('content', Box);
  const slide = new Slide(list, window);
  list.on('down', slide, slide.grab);
  return list;
}

/** Two narrow items share a row. */
function stack(list: Box): void {
  let row = -1;
  let hasRoom = false;
  for (const item of list.children as Box[]) {
    const isHalf = item.width < list.width / 2;
    const isSecond: boolean = isHalf && hasRoom;
    if (!isSecond) row += 1;
    item.x = isSecond ? list.width - item.width : 0;
    item.y = ROW * row;
    hasRoom = isHalf && !isSecond;
  }
  list.height = Math.max(list.height, (row + 1) * ROW - GAP);
}

/** Answers whether it is on now. */
function flip(item: Box): boolean {
  const [check, square] = [item.getChild('check', Box), item.getChild('box', Box)];
  check.visible = !check.visible;
  square.scale(1);
  const shrink = () => tweens.to(square, { scaleX: 1, scaleY: 1 }, 150, { ease: eases.elasticOut });
  tweens.to(square, { scaleX: 1.1, scaleY: 1.1 }, 150, { ease: eases.elasticOut, replace: true, done: shrink });
  return check.visible;
}

function addPress(item: Shape, act: () => void): void {
  const paint = (color: number) => () => {
    item.color = color;
  };
  item.on('down', item, paint(0x999999));
  for (const end of ['up', 'out']) item.on(end, item, paint(0xd4d4d4));
  item.on('click', item, act);
}

function toggleMore(list: Box, group: Box, window: Box): void {
  const length = group.children.length * ROW;
  group.visible = !group.visible;
  list.height += group.visible ? length : -length;
  if (group.visible) return;
  tweens.stopAll(list);
  list.y = window.height - list.height;
}
