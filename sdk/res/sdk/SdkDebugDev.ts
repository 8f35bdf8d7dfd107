import { Box, fingers, type Point, Script, stage, type Touch, tweens } from '#engine';
import { SdkManager } from '../../core/sdkManager';
import { coverStage, onAnyTouch } from '../cover';
import { InitScroll0, InitScroll1 } from './debugLists';

/**
 * The developer menu: a hidden button above every game. While the online parameters allow it, five quick taps on the
 * corner arm it, and the next one opens the menu. It can be dragged out of the way.
 */
export class SdkDebugDev extends Script<Box> {
  declare owner: Box;

  /** Whether the next tap opens the menu. */
  isDebug = false;
  touchNum = 0;
  lastClickTime = Date.now();
  curListNum = 0;

  /** Whether a press on the button is in progress. */
  isBtnClick = false;

  private _isSetShow = false;
  /** The finger of that press, and where it and the button were when it came down. */
  private finger = -1;
  private _lastVec: Point = { x: 0, y: 0 };
  private _btnPos: Point = { x: 0, y: 0 };

  onAwake(): void {
    if (!this.owner) return;
    coverStage(this.owner); // only while the menu is open: else the root lets fingers through
    onAnyTouch('down', this, this.onBtnMouseDown);
    onAnyTouch('move', this, this.onBtnMouseMove);
    for (const end of ['up', 'out'] as const) stage.on(end, this, this.onBtnMouseUp);
    this.menu.find('btn_prev', Box)?.on('click', this, this.btn_list_prev);
    this.menu.find('btn_next', Box)?.on('click', this, this.btn_list_next);
    this.menu.find('close', Box)?.on('click', this, () => this.close(false));
    this.menu.find('hide', Box)?.on('click', this, () => this.close(true));
    this.InitDebugConfig();
  }

  onDestroy(): void {
    stage.offAll(this);
  }

  /** Whether the gear is shown: then the menu is armed. */
  get isSetShow(): boolean {
    return this._isSetShow;
  }
  set isSetShow(isShown: boolean) {
    this._isSetShow = isShown;
    this.button.find('set', Box)?.set({ visible: isShown });
    this.button.touchable = isShown; // the hidden button leaves its taps to the game
  }

  private get button(): Box {
    return this.owner.getChild('btn', Box);
  }

  private get menu(): Box {
    return this.owner.getChild('menu', Box);
  }

  /** Sets up both pages. With switches that an earlier start has stored, the menu begins armed. */
  private InitDebugConfig(): void {
    const pages = this.menu.getChild('panel/content', Box);
    if (InitScroll0(pages.getChild('scroll0/box', Box))) this.arm(true);
    InitScroll1(pages.getChild('scroll1/box', Box));
  }

  private onBtnMouseDown({ finger, stageX, stageY }: Touch): void {
    const { x, y, width, height } = this.button;
    if (Math.abs(stageX - x) > width / 2 || Math.abs(stageY - y) > height / 2) return;
    this.isBtnClick = true;
    this.finger = finger;
    this._lastVec = { x: stageX, y: stageY };
    this._btnPos = { x, y };
  }

  private onBtnMouseMove({ finger, stageX, stageY }: Touch): void {
    if (this.isBtnClick && finger === this.finger) this.button.set({ x: stageX, y: stageY });
  }

  private onBtnMouseUp({ finger, stageX, stageY }: Touch): void {
    if (!this.isBtnClick || finger !== this.finger) return;
    this.isBtnClick = false;
    if (Math.hypot(stageX - this._lastVec.x, stageY - this._lastVec.y) >= TAP_SLOP_UNITS) return;
    this.button.set(this._btnPos);
    this.onBtnClick();
  }

  private onBtnClick(): void {
    if (SdkManager.isLog !== 1) this.button.visible = false;
    else if (this.isDebug) this.open();
    else this.countTap();
  }

  private countTap(): void {
    const isQuick = Date.now() - this.lastClickTime < QUICK_TAP_MS;
    this.lastClickTime = Date.now();
    this.touchNum = isQuick ? this.touchNum + 1 : 1;
    if (this.touchNum < ARMING_TAPS) return;
    this.touchNum = 0;
    this.arm(true);
    fingers.loseAll(); // a quick sixth tap presses the gear that has just come up
  }

  private arm(isArmed: boolean): void {
    this.isDebug = isArmed;
    this.isSetShow = isArmed;
  }

  private open(): void {
    if (!this.owner) return;
    this.isSetShow = false;
    this.owner.touchThrough = false;
    this.menu.set({ visible: true, x: this.owner.width / 2, y: this.owner.height / 2 });
  }

  private close(staysArmed: boolean): void {
    this.menu.visible = false;
    if (this.owner) this.owner.touchThrough = true;
    this.arm(staysArmed);
  }

  private btn_list_prev(): void {
    this.listMoveTo(this.curListNum - 1);
  }

  private btn_list_next(): void {
    this.listMoveTo(this.curListNum + 1);
  }

  private listMoveTo(page: number): void {
    this.curListNum = (page + PAGE_COUNT) % PAGE_COUNT;
    const strip = this.menu.getChild('panel/content', Box);
    tweens.to(strip, { x: 100 - 400 * this.curListNum }, 300, { replace: true });
  }
}

const PAGE_COUNT = 2;
const QUICK_TAP_MS = 1000;
const ARMING_TAPS = 5;

/** A finger that has moved less than this has tapped. */
const TAP_SLOP_UNITS = 10;
