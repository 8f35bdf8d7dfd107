import { type Box, Script, stage, type Touch, type TouchEvents } from '#engine';
import * as VynClick from '../click';
import * as VynEvent from '../event';
import * as VynScene from './manager';
import type { OpenData } from './registry';

type OnTouch = VynClick.OnTouch | null;
type Effect = VynClick.EmEffectType;
type Four = [down?: OnTouch, move?: OnTouch, up?: OnTouch, out?: OnTouch, effect?: Effect];
type Choice = [condition: () => boolean, reachCb?: OnTouch, notReachCb?: OnTouch, effect?: Effect];

/**
 * The common base of the scripts of screens and of their nodes: hooks to override, and short ways to the event bus, to
 * buttons and to other screens. All that they begin belongs to the script, and ends with it.
 */
export abstract class ScriptBase<Owner extends Box = Box> extends Script<Owner> {
  declare owner: Owner;
  ownerSceneName = '';

  vynOnAwake(): void {}
  vynAdaptive(): void {}
  /** The hook in which to call `evRegister`. */
  vynEvent(): void {}
  vynOnEnable(): void {}
  vynOnStart(): void {}
  /** The hook in which to bind buttons. */
  vynButton(): void {}
  vynOnUpdate(): void {}
  vynOnDisable(): void {}
  vynOnStageMouseDown(_e: Touch): void {}
  vynOnStageMouseMove(_e: Touch): void {}
  vynOnStageMouseUp(_e: Touch): void {}

  /** Ends the tweens, timers and events of the script and of its node. */
  vynClearOwner(): void {
    VynScene.clearScene(this);
    VynScene.clearScene(this.owner);
  }

  onEnable(): void {
    const hook = (type: keyof TouchEvents, call: (e: Touch) => void) =>
      stage.on(type, this, (e) => VynClick.Filter.checkStage() && call.call(this, e));
    hook('down', this.vynOnStageMouseDown);
    hook('move', this.vynOnStageMouseMove);
    hook('up', this.vynOnStageMouseUp);
  }

  onStart(): void {
    this.vynOnStart();
  }

  onUpdate(): void {
    this.vynOnUpdate();
  }

  onDisable(): void {
    stage.offAll(this);
    this.vynClearOwner();
    this.vynOnDisable();
  }

  evRegister<Name extends VynEvent.EventName>(name: Name, func: VynEvent.Listener<Name>): void {
    VynEvent.register(name, this, func);
  }

  evRegisterOnce<Name extends VynEvent.EventName>(name: Name, func: VynEvent.Listener<Name>): void {
    VynEvent.registerOnce(name, this, func);
  }

  evNotify<Name extends VynEvent.EventName>(name: Name, ...args: VynEvent.Args<Name>): void {
    VynEvent.notify(name, ...args);
  }

  btnOnDown(target: Box, down: VynClick.OnTouch, effect?: Effect): void {
    VynClick.btnOnDown(target, this, down, effect);
  }

  btnOnMove(target: Box, move: VynClick.OnTouch, effect?: Effect): void {
    VynClick.btnOnMove(target, this, move, effect);
  }

  btnOnUp(target: Box, up: VynClick.OnTouch, effect?: Effect): void {
    VynClick.btnOnUp(target, this, up, effect);
  }

  btnOnOut(target: Box, out: VynClick.OnTouch, effect?: Effect): void {
    VynClick.btnOnOut(target, this, out, effect);
  }

  btnOnFour(target: Box, ...[down, move, up, out, effect]: Four): void {
    VynClick.on(effect, target, this, down, move, up, out);
  }

  btnOnceDown(target: Box, down: VynClick.OnTouch, effect?: Effect): void {
    VynClick.btnOnceDown(target, this, down, effect);
  }

  btnOnceMove(target: Box, move: VynClick.OnTouch, effect?: Effect): void {
    VynClick.btnOnceMove(target, this, move, effect);
  }

  btnOnceUp(target: Box, up: VynClick.OnTouch, effect?: Effect): void {
    VynClick.btnOnceUp(target, this, up, effect);
  }

  btnOnceOut(target: Box, out: VynClick.OnTouch, effect?: Effect): void {
    VynClick.btnOnceOut(target, this, out, {}, effect);
  }

  btnOnceFour(target: Box, ...[down, move, up, out, effect]: Four): void {
    VynClick.once(effect, target, this, down, move, up, out);
  }

  /** Asks for a rewarded video at each press, and calls back when it has been watched to its end. */
  btnOnDownAD(target: Box, down: VynClick.OnTouch, effect?: Effect): void {
    VynClick.btnOnDownAD(target, this, down, effect);
  }

  btnOnceDownAD(target: Box, down: VynClick.OnTouch, effect?: Effect): void {
    VynClick.btnOnceDownAD(target, this, down, effect);
  }

  btnOnUpAD(target: Box, up: VynClick.OnTouch, effect?: Effect): void {
    VynClick.btnOnUpAD(target, this, up, effect);
  }

  btnOnceUpAD(target: Box, up: VynClick.OnTouch, effect?: Effect): void {
    VynClick.btnOnceUpAD(target, this, up, effect);
  }

  /** Calls `reachCb` at each press, after a rewarded video, while the condition holds; else `notReachCb` at once. */
  btnOnUpADCondition(target: Box, ...choice: Choice): void {
    VynClick.btnOnUpADCondition(target, this, ...choice);
  }

  btnOnceUpADCondition(target: Box, ...choice: Choice): void {
    VynClick.btnOnceUpADCondition(target, this, ...choice);
  }

  /** Calls `up` at one press: after a rewarded video if the condition holds, else at once. */
  btnOnceUpADByCondition(target: Box, condition: boolean, up: VynClick.OnTouch, effect?: Effect): void {
    if (condition) VynClick.btnOnceUpAD(target, this, up, effect);
    else VynClick.btnOnceUp(target, this, up, effect);
  }

  btnOff(target: Box): void {
    VynClick.off(target);
  }

  /** Opens another screen in place of this one, with `preLoadCutIn` through the transit screen. */
  openScene(openName: string, data?: OpenData | null, preLoadCutIn = false, showReturn = false): void {
    const { name } = this.owner;
    this.vynClearOwner();
    if (preLoadCutIn) VynScene.openSceneAndPreLoad(openName, name, false, data);
    else VynScene.openScene(openName, name, data, false, showReturn);
  }

  openOverlayScene(openName: string, data?: OpenData | null, preLoadCutIn = false): void {
    if (preLoadCutIn) VynScene.openSceneAndPreLoad(openName, this.owner.name, true, data);
    else VynScene.openOverlayScene(openName, data);
  }

  openCommonDialog(openName: string, data?: OpenData | null): void {
    VynScene.openCommonDialog(openName, data);
  }
}
