import { fingers, type Touch } from '#engine';
import { HEAD_COUNT } from '../../core/catalogue';
import { gState } from '../../core/gState';
import { PersonAniManager } from '../../core/personAniManager';
import type { MainScene } from '../MainScene';

/** Her four heads, and the swipe that changes them on the home screen. */
export class Heads {
  /** The head that is shown, from 1. */
  curRenwuTou = 1;
  /** The head that belongs to the level. */
  curTryRenwuTou = 1;
  private swipe?: { finger: number; x: number; y: number };

  constructor(private readonly main: MainScene) {}

  /** Shows a head; after the last comes the first. To start with another head than the level's own costs a video. */
  updateRenwuTou(index: number): void {
    this.curRenwuTou = index < 1 ? HEAD_COUNT : index > HEAD_COUNT ? 1 : index;
    this.main.owner.vocStart.visible = this.curRenwuTou !== this.curTryRenwuTou;
    this.main.room.showHead(this.curRenwuTou);
  }

  onMouseDown({ finger, stageX, stageY }: Touch): void {
    // a single finger begins a new swipe, even if the system has never reported the end of the last one
    if (!this.swipe || fingers.count === 1) this.swipe = { finger, x: stageX, y: stageY };
  }

  onMouseUp({ finger, stageX, stageY }: Touch): void {
    const { swipe } = this;
    if (swipe?.finger !== finger) return;
    this.swipe = undefined;
    const isLong = Math.hypot(stageX - swipe.x, stageY - swipe.y) > SHORTEST_SWIPE_UNITS;
    if (isLong && this.main.gameState === gState.START) this.playPersonTui(stageX <= swipe.x);
  }

  /** Plays her walk out, and in again with the next or the previous head. */
  playPersonTui(leftMove: boolean): void {
    if (PersonAniManager.getIns().playing) return;
    const { spThink, btnColor, btnPattern, btnJewelry } = this.main.owner;
    const controls = [spThink, btnColor, btnPattern, btnJewelry];
    for (const control of controls) control.visible = false;
    PersonAniManager.getIns().playPersonTui(
      () => this.updateRenwuTou(this.curRenwuTou + (leftMove ? -1 : 1)),
      () => {
        for (const control of controls) control.visible = true;
      },
    );
  }
}

const SHORTEST_SWIPE_UNITS = 200;
