import { Box, clock, Label, type List, Picture, Script, type Touch } from '#engine';
import { ADConfig } from '../adConfig';
import { isAndroid } from '../device';
import type { AdListName, AdRow } from '../ykSdk/types';
import { EVENT_NAVIGATE_COMPLETED, EVENT_NAVIGATE_FAILED, EVENT_NAVIGATE_SUCCESS, navigate } from './navigate';

type Row = AdRow | undefined;

/**
 * Fills a list with promoted games of the publisher, and opens the one that is tapped. The list can scroll by itself: back
 * and forth, or row by row with pauses ("pendulum"). Cells may have the children `icon`, `name`, `desc`, `titleBg`, and `tag` or
 * `hot` and `new`.
 *
 *     node.addScript(AdList).requestAdData('endPage', true, AdList.SCROLL_VERTICAL);
 */
export class AdList extends Script<List> {
  static readonly EVENT_NAVIGATE_SUCCESS = EVENT_NAVIGATE_SUCCESS;
  static readonly EVENT_NAVIGATE_FAILED = EVENT_NAVIGATE_FAILED;
  static readonly EVENT_NAVIGATE_COMPLETED = EVENT_NAVIGATE_COMPLETED;
  static readonly SCROLL_NONE = 0;
  static readonly SCROLL_VERTICAL = 1;
  static readonly SCROLL_HORIZONTAL = 2;

  adType?: AdListName;
  autoScroll = false;
  scrollDir = AdList.SCROLL_NONE;
  /** The time from the last touch until the list scrolls on by itself, in ms. */
  dragSleep = 5000;
  /** The distance that the list scrolls in a frame; the sign is the direction. */
  scrollSpeed = 1;
  /** The length of the pendulum's pauses, in ms. */
  waitTime = 1000;
  passedTime = 0;
  inAutoScroll = false;
  private isHeld = false;
  adData: Row[] = [];
  iosFilterAppIds: string[] = [];
  list?: List;
  /** The indices of the rows with a tag. */
  hotIds: number[] = [];
  maxNum?: number | null;
  /** Whether a game has been opened from the list. From then on, cells keep their backgrounds and tags. */
  isDataUpdate = false;
  /** The index of the row that was pressed; -1 for none. */
  touchIndex = -1;
  isRandomSelect = false;
  /** The distance that the pendulum has moved since its last pause. */
  changeValue = 0;
  /** The distance that the pendulum moves between two pauses. */
  unitValue = 0;
  isEnd = false;
  isClockPendulum = false;

  onAwake(): void {
    if (!this.owner) return;
    this.list = this.owner;
    this.list.selectable = true;
    this.list.draw = (cell, index) => this.onItemRender(cell, index);
    this.list.on('cell', this.list, (type, index) => this.onMouseAd(type, index));
  }

  onEnable(): void {
    this.list?.on('up', this, this.onTouchEnd);
    this.list?.on('out', this, () => this.onDragStateChanged(0));
    this.list?.on('down', this, () => this.onDragStateChanged(1));
  }

  onDisable(): void {
    this.list?.offAll(this);
  }

  onDestroy(): void {
    clock.stopAll(this);
  }

  /** Loads the games. `maxNum` repeats or drops rows at random until there are that many. */
  requestAdData(
    adType: AdListName,
    autoScroll = false,
    scrollDir: number = AdList.SCROLL_NONE,
    iosFilterAppIds?: string[] | null,
    maxNum?: number | null,
    randomSelect = false,
    isClockPendulum = false,
  ): void {
    Object.assign(this, { adType, autoScroll, scrollDir, maxNum, isClockPendulum, isRandomSelect: randomSelect });
    this.iosFilterAppIds = iosFilterAppIds ?? [];
    if (this.list && scrollDir !== AdList.SCROLL_NONE)
      this.list.scroll = scrollDir === AdList.SCROLL_VERTICAL ? 'y' : 'x';
    globalThis.yk?.sdk.loadAd((lists) => {
      console.log('Yorvel导出游戏数据:', lists);
      if (!this.list || this.list.destroyed) return;
      this.adData = lists[adType] ?? [];
      this.initHotIds();
      this.freshAdList();
    });
  }

  onUpdate(): void {
    if (this.autoScroll && this.inAutoScroll) this.scroll();
    if (!this.autoScroll || this.inAutoScroll || this.isHeld) return;
    this.passedTime += clock.delta;
    if (this.passedTime > this.dragSleep) this.startAutoScrollAd();
  }

  // Rows

  /** Chooses the rows with a tag: one in each third or quarter of the list. */
  private initHotIds(): void {
    const count = Math.random() < 0.5 ? 3 : 4;
    const slice = Math.floor(this.adData.length / count);
    for (let k = 0; k < count; k += 1) this.hotIds.push(k * slice + Math.floor(Math.random() * slice));
  }

  private freshAdList(): void {
    const { list, scrollDir } = this;
    if (!list) return;
    this.adData = this.adData.filter((row) => isAndroid() || !this.iosFilterAppIds.includes(row?.appid ?? ''));
    if (typeof this.maxNum === 'number') this.sizeTo(this.maxNum);
    list.array = this.adData;
    const cell = list.cellAt(0);
    if (!cell) return;
    const pitch = scrollDir === AdList.SCROLL_VERTICAL ? cell.height + list.gapY : cell.width + list.gapX;
    this.unitValue = scrollDir === AdList.SCROLL_NONE || !list.range ? 0 : pitch;
    console.log('----------单元value:', this.unitValue);
    if (this.autoScroll) clock.onceFrames(1, this, () => this.startAutoScrollAd());
  }

  private sizeTo(count: number): void {
    const random = () => Math.floor(Math.random() * this.adData.length);
    while (this.adData.length < count) this.adData.push(this.adData[random()]);
    while (this.adData.length > count) this.adData.splice(random(), 1);
  }

  private onItemRender(cell: Box, index: number): void {
    const row = this.adData[index];
    cell.visible = row !== undefined;
    if (!row) return;
    const icon = cell.find('icon', Picture) ?? cell.find('iconBox/icon', Picture);
    icon?.set({ picture: row.app_icon ?? '' });
    cell.find('name', Label)?.set({ text: row.app_title ?? '' });
    cell.find('desc', Label)?.set({ text: row.app_desc ?? '' });
    if (this.isDataUpdate) return;
    showRandomFrame(cell.find('titleBg', Picture));
    this.showTag(cell, this.hotIds.includes(index));
  }

  private showTag(cell: Box, isHot: boolean): void {
    const tag = cell.find('tag', Picture);
    const marks = ['hot', 'new'].flatMap((name) => cell.find(name, Box) ?? []);
    if (tag) {
      tag.visible = isHot;
      if (isHot) showRandomFrame(tag);
      return;
    }
    for (const mark of marks) mark.visible = false;
    const shown = marks[Math.random() < 0.5 ? 0 : marks.length - 1];
    if (isHot && shown) shown.visible = true;
  }

  // Touches

  private onMouseAd(type: string, index: number): void {
    if (type === 'down') this.touchIndex = index;
  }

  private onTouchEnd(touch: Touch): void {
    if (this.adData.length && this.isOver(touch)) {
      if (ADConfig.yk_slide_jump_switch && this.isRandomSelect && this.touchIndex < 0) {
        this.touchIndex = Math.floor(Math.random() * this.adData.length);
        console.log('RandomSelect:', this.touchIndex, ' data list length:', this.adData.length);
      }
      this.onSelectAd(this.touchIndex);
      this.touchIndex = -1;
    }
    this.onDragStateChanged(0);
  }

  /** Whether a touch is on the list. A dragged list also gets the release of a finger beside it. */
  private isOver({ stageX, stageY }: Touch): boolean {
    const point = this.list?.fromStage({ x: stageX, y: stageY });
    return point !== undefined && this.owner?.hitTest(point.x, point.y) === true;
  }

  /** Stops the scrolling. In the state 1, a finger holds the list. */
  private onDragStateChanged(newState: 0 | 1): void {
    this.inAutoScroll = false;
    this.isHeld = newState === 1;
    if (newState === 0 && this.autoScroll) this.passedTime = 0;
  }

  private onSelectAd(index: number): void {
    const row = this.adData[index];
    if (!row) return;
    this.isDataUpdate = true;
    navigate(row, () => {
      if (this.list) this.list.selectedIndex = -1;
    });
  }

  // Scrolling

  private startAutoScrollAd(): void {
    this.inAutoScroll = this.list !== undefined;
  }

  private scroll(): void {
    const { list } = this;
    if (!list?.range) return;
    if (list.position >= list.range || list.position <= 0) this.turn(list);
    list.position += this.scrollSpeed;
    if (!this.isClockPendulum || !this.unitValue) return;
    this.isEnd &&= this.changeValue !== 0;
    this.changeValue += Math.abs(this.scrollSpeed);
    if (this.changeValue >= this.unitValue || this.isEnd) this.pause();
  }

  private turn(list: List): void {
    list.position = list.position >= list.range ? list.range : 0;
    this.scrollSpeed = -this.scrollSpeed;
    this.isEnd = true;
  }

  private pause(): void {
    this.autoScroll = false;
    this.isEnd = false;
    this.changeValue = 0;
    clock.once(this.waitTime, this, () => {
      this.autoScroll = true;
    });
  }
}

function showRandomFrame(clip: Picture | null): void {
  if (clip) clip.state = Math.floor(Math.random() * clip.states);
}
