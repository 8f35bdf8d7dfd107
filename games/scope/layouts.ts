// Written by `npm run layouts` from the layout files. Do not edit.
import type { Box, Label, LayoutPath, Picture, Puppet, Shape, Timeline } from '#engine';

export const layouts = {
  Box: 'UIPanel/Box.json' as LayoutPath<BoxLayout>,
  Chest: 'UIPanel/Chest.json' as LayoutPath<ChestLayout>,
  GameRun: 'UIPanel/GameRun.json' as LayoutPath<GameRunLayout>,
  LoadView: 'UIPanel/LoadView.json' as LayoutPath<LoadViewLayout>,
  Pause: 'UIPanel/Pause.json' as LayoutPath<PauseLayout>,
  Push: 'UIPanel/Push.json' as LayoutPath<PushLayout>,
  Set: 'UIPanel/Set.json' as LayoutPath<SetLayout>,
  Shop: 'UIPanel/Shop.json' as LayoutPath<ShopLayout>,
  ShopTips: 'UIPanel/ShopTips.json' as LayoutPath<ShopTipsLayout>,
  SignIn: 'UIPanel/SignIn.json' as LayoutPath<SignInLayout>,
  Task: 'UIPanel/Task.json' as LayoutPath<TaskLayout>,
  TaskRow: 'UIPanel/TaskRow.json' as LayoutPath<TaskRowLayout>,
  Win: 'UIPanel/Win.json' as LayoutPath<WinLayout>,
};

export interface BoxLayout extends Box {
  title: Picture;
  key1: Picture;
  key2: Picture;
  key3: Picture;
  BoxBtn1: ChestLayout;
  BoxBtn2: ChestLayout;
  BoxBtn3: ChestLayout;
  BoxBtn4: ChestLayout;
  BoxBtn5: ChestLayout;
  BoxBtn6: ChestLayout;
  BoxBtn7: ChestLayout;
  BoxBtn8: ChestLayout;
  BoxBtn9: ChestLayout;
  boxes: Box;
  opentips: Picture;
  addBut: Picture;
  closeBut: Picture;
  checkMark: Picture;
  checkBox: Box;
  btn_ad: Picture;
  btn_normal: Picture;
  fastCheckBox: Box;
  board: Box;
  aniTitle: Timeline;
}

export interface ChestLayout extends Picture {
  shut: Picture;
  adbg: Picture;
  ad: Box;
  close: Box;
  loot: Picture;
  num: Label;
  aniRock: Timeline;
  aniLoot: Timeline;
}

export interface GameRunLayout extends Box {
  fireBut: Picture;
  fireButBg: Picture;
  sightBead: Picture;
  reticle: Picture;
  lens: Box;
  fireOpenBg: Box;
  fireOpenRoot: Box;
  npcShowRoot: Box;
  zdUi1_1: Picture;
  zdUi1: Picture;
  zdUi2_1: Picture;
  zdUi2: Picture;
  zdUi3_1: Picture;
  zdUi3: Picture;
  zdUi4_1: Picture;
  zdUi4: Picture;
  zdUi5_1: Picture;
  zdUi5: Picture;
  zdUIRoot: Box;
  uiShowRoot: Box;
  wanmeiPos: Box;
  gameRoot: Box;
  touchRoot: Box;
  tipHold: Picture;
  tipTask: Label;
  readyTips: Box;
  dragHand: Picture;
  dragGuide: Box;
  readyTips2: Box;
  hand: Picture;
  gameTips: Box;
  loading: Label;
  loadPanel: Box;
  pauseBtn: Picture;
  lvLabel: Label;
  levelSign: Picture;
  goldPos: Picture;
  goldLabel: Label;
  goldRoot: Box;
  adgetBtn: Picture;
  setBtn: Picture;
  rifleDot: Picture;
  shopButton: Picture;
  hongdian: Picture;
  taskButton: Picture;
  signDot: Picture;
  signBtn: Picture;
  goldButton: Picture;
  missionTitle: Label;
  missionTask: Label;
  mission: Box;
  readyRoot: Box;
  aniScope: Timeline;
  aniLoading: Timeline;
  aniDrag: Timeline;
}

export interface LoadViewLayout extends Box {
  barValue: Box;
}

export interface PauseLayout extends Box {
  veil: Shape;
  musicBtn: Picture;
  soundBtn: Picture;
  shakeBtn: Picture;
  continueBtn: Picture;
  returnBtn: Picture;
  closeBtn: Picture;
  bg: Box;
}

export interface PushLayout extends Box {
  longgu: Box;
  closeButton: Picture;
  isShow: Box;
  rifleName: Label;
  adButton: Picture;
  checkMark: Picture;
  checkBox: Box;
  btn_ad: Picture;
  btn_normal: Picture;
  fastCheckBox: Box;
}

export interface SetLayout extends Box {
  veil: Shape;
  musicBtn: Picture;
  soundBtn: Picture;
  shakeBtn: Picture;
  closeBtn: Picture;
  bg: Box;
}

export interface ShopLayout extends Box {
  closeButton: Picture;
  glitter: Puppet;
  isShow: Box;
  rifleName: Label;
  goldLabel: Label;
  goldBar: Box;
  rifle: Picture;
  title: Label;
  price: Label;
  tag: Box;
  goldLable: Label;
  buy: Picture;
  use: Picture;
  isUse: Picture;
  item0: Picture;
  item1: Picture;
  item2: Picture;
  item3: Picture;
  item4: Picture;
  item5: Picture;
}

export interface ShopTipsLayout extends Box {
  addBut: Picture;
  fanhuiBut: Picture;
  bg: Box;
}

export interface SignInLayout extends Box {
  mengban: Box;
  today: Picture;
  goldTex: Label;
  get: Picture;
  item1: Picture;
  item2: Picture;
  item3: Picture;
  item4: Picture;
  item5: Picture;
  item6: Picture;
  item7: Picture;
  adButton: Picture;
  closeButton: Picture;
  closeTips: Label;
}

export interface TaskLayout extends Box {
  fanhuiBut: Picture;
  itemPos: Box;
  item1: TaskRowLayout;
  item2: TaskRowLayout;
  item3: TaskRowLayout;
  item4: TaskRowLayout;
  goldLabel: Label;
  goldBar: Box;
}

export interface TaskRowLayout extends Box {
  taskImage: Picture;
  bg: Picture;
  taskName: Label;
  bar: Box;
  barBg: Box;
  barNow: Label;
  barOk: Picture;
  gold: Label;
  get: Picture;
  goldTips: Picture;
  wancheng: Picture;
}

export interface WinLayout extends Box {
  longgu: Box;
  caught: Box;
  WinImg: Picture;
  record: Label;
  prizeLable: Label;
  prize: Box;
  endWheel: Box;
  goldLable: Label;
  offer: Box;
}
