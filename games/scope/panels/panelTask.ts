import { Box, Label, memberOf, Picture, type Point, Script, tweens } from '#engine';
import { RepeatableClaim } from '#sdk';
import { ConfigData } from '../core/configData';
import { PanelManager } from '../core/panelManager';
import { SceneWorld } from '../core/sceneWorld';
import { SdkUtil } from '../core/sdkUtil';
import { SoundPlayer } from '../core/soundPlayer';
import { newTask, TaskType } from '../core/tasks';
import { TUNING } from '../core/tuning';
import { type TaskRecord, UserDataStore } from '../core/userDataStore';
import type { TaskLayout } from '../layouts';

/** A position for a row on the screen, with the row that it holds now. */
interface Slot {
  itemPoint: Point;
  item: Box;
  /** The name of the row in this slot. */
  boxName: string;
}

/** The tasks: pays for the completed ones of the four that the player holds, and replaces them. */
export class PanelTask extends Script<TaskLayout> {
  declare owner: TaskLayout;

  /** The task of each row, by the row's name. The level counts in the same object. */
  taskItemData: Record<string, TaskRecord> = {};
  /** The slots by their names, from the top. */
  itemPointList: Record<string, Slot> = {};
  /** The icon of each kind of task. */
  skinArr: Record<number, string> = {
    [TaskType.kills]: 'UIRes/renwu/Image_renwu_15.png',
    [TaskType.shots]: 'UIRes/renwu/Image_renwu_14.png',
    [TaskType.headShots]: 'UIRes/renwu/Image_renwu_13.png',
    [TaskType.gold]: 'UIRes/renwu/Image_renwu_12.png',
  };

  private readonly video = new RepeatableClaim();
  /** Whether a claimed row is making room for the others. */
  private isMoving = false;

  /** Whether the buttons of the rows work: no row is moving, and no video is playing. */
  get isDown(): boolean {
    return !this.isMoving && this.video.isOpen;
  }

  onAwake(): void {
    this.owner.fanhuiBut.on('click', this, this.close);
    this.refreshGold();
    for (const [i, task] of UserDataStore.getUserData('taskData').entries()) this.initRow(SLOTS[i], task);
    this.showRows(0);
    VessikSdk.showSpot();
  }

  /** Shows the gold of a video that was begun before the panel opened, too. */
  onUpdate(): void {
    this.owner.goldLabel.text = UserDataStore.getUserData('gold');
  }

  private initRow(name: string, task: TaskRecord): void {
    const item = memberOf(this.owner, name, Box);
    if (!item) return;
    this.taskItemData[name] = task;
    this.itemPointList[name] = { itemPoint: { x: item.x, y: item.y }, item, boxName: name };
    const bind = (button: string, action: (name: string) => void) => {
      item.getChild(button, Box).on('click', this, () => {
        if (!this.isDown) return;
        SoundPlayer.playSound('Btn');
        action.call(this, name);
      });
    };
    bind('add', this.completeByVideo);
    bind('get', this.claim);
  }

  /** Shows the task of each row. `emptyBar` is the width of the bar of a task without progress. */
  private showRows(emptyBar = 1): void {
    for (const { item, boxName } of Object.values(this.itemPointList)) {
      this.showTask(item, this.taskItemData[boxName], emptyBar);
    }
  }

  private showTask(row: Box, task: TaskRecord, emptyBar: number): void {
    const { taskName, taskNow, taskTipsValue, taskGold, taskType } = task;
    const progress = Math.min(taskNow, taskTipsValue);
    const isDone = progress >= taskTipsValue;
    row.getChild('taskName', Label).text = taskName;
    const barBg = row.getChild('barBg', Box);
    const { mask } = barBg.getChild('bar', Box);
    const width = (barBg.width * progress) / taskTipsValue;
    if (mask) mask.width = width > LEAST_BAR_WIDTH_UNITS ? width : emptyBar;
    row.getChild('barNow', Label).set({ text: `${progress}/${taskTipsValue}`, visible: !isDone });
    row.getChild('bg/taskImage', Picture).picture = this.skinArr[taskType];
    row.getChild('barOk', Box).visible = isDone;
    row.getChild('get', Box).visible = isDone;
    row.getChild('add', Box).visible = !isDone;
    for (const button of ['add', 'get']) row.getChild(`${button}/gold`, Label).text = taskGold;
    row.getChild('wancheng', Box).visible = false;
  }

  /** Completes a task when a video has been watched, also if the panel has closed meanwhile. */
  private completeByVideo(name: string): void {
    const task = this.taskItemData[name];
    SdkUtil.TDEvent('视频完成任务');
    this.video.watchVideo(() => {
      SdkUtil.TDEvent('视频完成任务完成');
      task.taskNow = Math.max(task.taskNow, task.taskTipsValue);
      UserDataStore.saveData();
      if (this.live) this.showRows();
      else PanelManager.gameUI?.isTaskTipsShow();
    });
  }

  private claim(name: string): void {
    this.isMoving = true;
    const { item } = this.slotOf(name);
    const { taskGold } = this.taskItemData[name];
    this.replaceTask(name);
    this.moveToEnd(name);
    this.storeOrder();
    UserDataStore.addGold(taskGold);
    this.refreshGold();
    item.getChild('wancheng', Box).visible = true;
    item.getChild('add', Box).visible = item.getChild('get', Box).visible = false;
    const coin = item.getChild('goldTips', Box);
    const goldTipsPos = coin.toStage({ x: coin.width / 2, y: coin.height / 2 });
    SceneWorld.levelManager?.getGoldUi({ goldTipsPos });
    this.animate(item);
  }

  private refreshGold(): void {
    this.owner.goldLabel.text = UserDataStore.getUserData('gold');
    PanelManager.gameUI?.refreshGoldUI();
  }

  private replaceTask(name: string): void {
    const held = Object.values(this.taskItemData).map(({ taskId }) => taskId);
    const free = Object.keys(ConfigData.taskData).filter((key) => !held.includes(key));
    this.taskItemData[name] = newTask(free[SceneWorld.RandomInt(0, free.length - 1)]);
  }

  /** Moves a claimed row to the last slot, and those below it up by one. */
  private moveToEnd(name: string): void {
    const slots = SLOTS.map((slot) => this.itemPointList[slot]);
    const from = slots.findIndex(({ boxName }) => boxName === name);
    const rows = slots.map(({ item, boxName }) => ({ item, boxName }));
    rows.push(...rows.splice(from, 1));
    for (const [i, row] of rows.entries()) Object.assign(slots[i], row);
  }

  private animate(claimed: Box): void {
    const { taskScaleTweenSpeed, taskUpMoveTweenSpeed, taskResetPosTweenSpeed } = TUNING;
    for (const { item, itemPoint } of Object.values(this.itemPointList)) {
      if (item !== claimed && item.y !== itemPoint.y) tweens.to(item, itemPoint, taskUpMoveTweenSpeed);
    }
    const enter = () => {
      if (!this.live) return;
      this.showRows();
      const { x, y } = this.owner.itemPos;
      claimed.set({ x, y }).scale(1);
      const { itemPoint } = this.slotOf(claimed.name);
      tweens.to(claimed, itemPoint, taskResetPosTweenSpeed, { done: () => (this.isMoving = false) });
    };
    tweens.to(claimed, { scaleX: 0, scaleY: 0 }, taskScaleTweenSpeed, { done: enter });
  }

  /** Stores the tasks in the order of the screen. */
  private storeOrder(): void {
    const tasks = SLOTS.map((slot) => this.taskItemData[this.itemPointList[slot].boxName]);
    UserDataStore.setUserData('taskData', tasks);
    UserDataStore.saveData();
  }

  private slotOf(name: string): Slot {
    return Object.values(this.itemPointList).find(({ boxName }) => boxName === name) as Slot;
  }

  private close(): void {
    SoundPlayer.playSound('Btn');
    this.storeOrder();
    PanelManager.gameUI?.isTaskTipsShow();
    this.owner.destroy();
  }
}

/** A bar that would be narrower than this is shown as empty. */
const LEAST_BAR_WIDTH_UNITS = 0.5;
/** The names of the slots from the top. The rows in them have the same names at first. */
const SLOTS = ['item1', 'item2', 'item3', 'item4'];
