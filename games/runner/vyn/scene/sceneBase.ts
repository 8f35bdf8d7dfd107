import { Box, memberOf, type Node, onStageResize, type Point, Puppet, stage, Timeline } from '#engine';
import * as VynAdaptive from '../adaptive';
import { ReturnBtn } from '../common';
import * as VynCurrency from '../currency';
import * as VynPlatform from '../platform';
import * as VynStorage from '../storage';
import { cover } from './layers';
import { NameBase } from './layouts';
import { closeOverlayScene, preLoadInfo } from './manager';
import { type OpenData, sceneControl } from './registry';
import { ScriptBase } from './scriptBase';

/**
 * The script of a screen or overlay. Its hooks come in this order:
 *
 * `vynOnAwake` (with `openData`, `isOverlay` and `showReturnBtn` set, the screen as large as the stage), `vynAdaptive`,
 * `vynEvent`, `vynOnEnable`; after the opening transition `vynButton` and `vynOpenAniAfter`; when it closes `vynOnDisable`.
 * `vynOnStart` comes with the next frame, `vynOnUpdate` with every frame, `vynAdaptive` again when the stage is resized.
 */
export abstract class SceneBase<Root extends Box = Box> extends ScriptBase<Root> {
  isOverlay = false;
  /** The data with which the screen was opened. */
  openData: OpenData = {};
  showReturnBtn = false;

  /** Whether the counters have recorded this opening. */
  private isRecorded = false;
  /** Whether nodes are adapted again, to a stage that has been resized. */
  private isResized = false;

  /** The number of times that the screen has been opened on this phone. */
  get openNum(): number {
    return VynStorage.number(`${this.owner.name}/openNum`).value;
  }
  set openNum(count: number) {
    VynStorage.number(`${this.owner.name}/openNum`).value = count;
  }

  /** Plays an opening animation of the screen's own, and returns its length in ms. */
  vynOpenAni(): number | undefined {
    return undefined;
  }
  /** Called when the opening animation is over and the screen takes touches. */
  vynOpenAniAfter(): void {}
  /** A hook for the game's own use. The framework doesn't call it. */
  vynCloseAni(): void {}

  onAwake(): void {
    this.showReturn();
    this.setWH();
    this.setBg();
    this.vynOnAwake();
    let isFirst = true;
    onStageResize(this.owner, () => {
      this.isResized = !isFirst;
      isFirst = false;
      this.vynAdaptive();
      this.isResized = false;
    });
  }

  protected showReturn(): void {
    if (this.showReturnBtn) ReturnBtn.show();
  }

  override onEnable(): void {
    super.onEnable();
    this.vynEvent();
    this.vynOnEnable();
  }

  override onDisable(): void {
    this.setViewShowByClose();
    super.onDisable();
    stopPlaying(this.owner);
  }

  setWH(): void {
    cover(this.owner);
  }

  setBg(): void {
    const background = memberOf(this.owner, 'background', Box) ?? this.owner.find('background', Box);
    if (background) cover(background);
  }

  /** Shows the widgets that belong above this screen. */
  setViewShowByOpen(): void {
    const { name } = this.owner;
    this.isRecorded = true;
    VynCurrency.Gold.showInSceneCheck(name);
    VynCurrency.Stamina.showInSceneCheck(name);
    VynCurrency.Diamond.showInSceneCheck(name);
    VynPlatform.AD.checkShowWhenOpenScene(name);
    VynPlatform.System.checkShowWhenOpenScene(name);
  }

  /** Shows the widgets that showed before this overlay. After a screen, the next one decides. */
  setViewShowByClose(): void {
    const { name } = this.owner;
    const isTransit = name === NameBase.PreLoadCutIn;
    if (!isTransit) VynPlatform.AD.checkShowAfterCloseScene(name);
    if (this.isOverlay && (!isTransit || preLoadInfo.openIsOverlay)) this.forgetOpening();
  }

  /** Shows the widgets as they were before this overlay opened. */
  forgetOpening(): void {
    const { name } = this.owner;
    if (!this.isRecorded) return;
    VynCurrency.Gold.hideInSceneCheck(name);
    VynCurrency.Diamond.hideInSceneCheck(name);
    VynCurrency.Stamina.hideInSceneCheck(name);
  }

  adaptiveHeight(arr: Box[]): void {
    for (const node of arr) node.y = this.positionToAdapt(node).y;
    VynAdaptive.stageHeight(arr);
  }

  adaptiveWidth(arr: Box[]): void {
    for (const node of arr) node.x = this.positionToAdapt(node).x;
    VynAdaptive.stageWidth(arr);
  }

  adaptiveCenter(arr: Box[]): void {
    VynAdaptive.center(arr, stage);
  }

  /** The present position of a node. After a resize it is the one before the node was first adapted. */
  private positionToAdapt(node: Box): Point {
    const position = designPosition(node);
    return this.isResized ? position : node;
  }

  /** Closes this overlay, or the one of another name. */
  closeScene(sceneName?: string): void {
    closeOverlayScene(sceneName ? sceneControl[sceneName] : this.owner);
  }
}

const designPositions = new WeakMap<Box, Point>();

/** The position of a node before it was first adapted to the stage. */
function designPosition(node: Box): Point {
  const position = designPositions.get(node) ?? { x: node.x, y: node.y };
  designPositions.set(node, position);
  return position;
}

/** Stops all animations on a closed screen. It is never shown again, but they would keep it in memory. */
function stopPlaying(node: Node): void {
  for (const member of Object.values(node)) if (member instanceof Timeline) member.stop();
  if (node instanceof Puppet) node.stop();
  for (const child of node.children) stopPlaying(child);
}
