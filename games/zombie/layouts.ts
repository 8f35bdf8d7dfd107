// Written by `npm run layouts` from the layout files. Do not edit.
import type { Box, Label, LayoutPath, Picture, Shape, Timeline } from '#engine';

export const layouts = {
  Main: 'res/Loading/Main.json' as LayoutPath<MainLayout>,
  Battle: 'res/ui/Game/Battle.json' as LayoutPath<BattleLayout>,
  Crosshair: 'res/ui/Game/Crosshair.json' as LayoutPath<CrosshairLayout>,
  End: 'res/ui/Game/End.json' as LayoutPath<EndLayout>,
  GetCoin: 'res/ui/Game/GetCoin.json' as LayoutPath<GetCoinLayout>,
  GunShow: 'res/ui/Game/GunShow.json' as LayoutPath<GunShowLayout>,
  GunStat: 'res/ui/Game/GunStat.json' as LayoutPath<GunStatLayout>,
  Home: 'res/ui/Game/Home.json' as LayoutPath<HomeLayout>,
  Insert: 'res/ui/Game/Insert.json' as LayoutPath<InsertLayout>,
  LevelButton: 'res/ui/Game/LevelButton.json' as LayoutPath<LevelButtonLayout>,
  Pause: 'res/ui/Game/Pause.json' as LayoutPath<PauseLayout>,
  Select: 'res/ui/Game/Select.json' as LayoutPath<SelectLayout>,
  Seting: 'res/ui/Game/Seting.json' as LayoutPath<SetingLayout>,
  Shop: 'res/ui/Game/Shop.json' as LayoutPath<ShopLayout>,
  ShopItem: 'res/ui/Game/ShopItem.json' as LayoutPath<ShopItemLayout>,
  TryGun: 'res/ui/Game/TryGun.json' as LayoutPath<TryGunLayout>,
  Upgrade: 'res/ui/Game/Upgrade.json' as LayoutPath<UpgradeLayout>,
  Ink: 'res/ui/parts/Ink.json' as LayoutPath<InkLayout>,
  Text: 'res/ui/parts/Text.json' as LayoutPath<TextLayout>,
};

export interface MainLayout extends Box {
  logo: Picture;
  crowd: Picture;
  crowdPlace: Box;
  load: Picture;
  loadAni: Timeline;
}

export interface BattleLayout extends Box {
  touch: Box;
  danger: Picture;
  bars: Box;
  alarm: Picture;
  numbers: Box;
  crosshair: CrosshairLayout;
  dots: Box;
  ring: Shape;
  hand: Picture;
  guide: Box;
  pause: Picture;
  level: TextLayout;
  levelBar: Picture;
  life: Picture;
  lifeLost: Picture;
  lives: TextLayout;
  lifePlate: Picture;
  zombieNum: TextLayout;
  zombiePlate: Picture;
  giantLeft: Shape;
  giantName: TextLayout;
  giant: Box;
  time: TextLayout;
  reloadBtn: Picture;
  bulletsNum: TextLayout;
  bulletPlate: Picture;
  crack1: Picture;
  crack2: Picture;
  crack3: Picture;
  glass: Picture;
  title: TextLayout;
  idea: Picture;
  confetti: Box;
  won: Picture;
  lost: Picture;
  result: Box;
  clearCfg: Timeline;
  glassBroke: Timeline;
  lifeBroke: Timeline;
  levelInOut: Timeline;
  clear: Timeline;
}

export interface CrosshairLayout extends Box {
  reload: Shape;
  g0: Picture;
  g1: Picture;
  g2: Picture;
  g3: Picture;
  g4: Picture;
  r0: Picture;
  r1: Picture;
  r2: Picture;
  r3: Picture;
  r4: Picture;
  c1: Timeline;
}

export interface EndLayout extends Box {
  dim: Shape;
  confetti: Box;
  light: Picture;
  loader: Picture;
  tip: TextLayout;
  time: InkLayout;
  timeRow: Picture;
  killNum: InkLayout;
  plainNum: InkLayout;
  killRow: Picture;
  coin: Picture;
  itemNum: TextLayout;
  wheel: Picture;
  arrow: Picture;
  hub: Picture;
  pointer: Box;
  video: Picture;
  btn_duobeilingqu: Picture;
  btn_lingqu: Picture;
  btn_putonglingqu: Picture;
  checkMark: Picture;
  checkBox: Box;
  endWheel: Box;
  board: Box;
  open: Timeline;
  turn: Timeline;
}

export interface GetCoinLayout extends Box {
  dim: Shape;
  panel: Picture;
  light: Picture;
  closeBtn: Picture;
  coinNum: TextLayout;
  getBtn: Picture;
  btn_lingqu: Picture;
  checkMark: Picture;
  coinText: Picture;
  itemText: Picture;
  checkBox: Box;
  btn_nothank: Picture;
  board: Box;
  in: Timeline;
  out: Timeline;
  ct_checkMark: Timeline;
  ct_type: Timeline;
  turn: Timeline;
}

export interface GunShowLayout extends Box {
  light: Picture;
  rays: Box;
  before: Picture;
  after: Picture;
  flash: Picture;
  title: Picture;
  news: TextLayout;
  show: Timeline;
  turn: Timeline;
}

export interface GunStatLayout extends Box {
  title: TextLayout;
  bar: Shape;
  own: Shape;
  value: TextLayout;
}

export interface HomeLayout extends Box {
  level: TextLayout;
  levelBar: Picture;
  purse: Picture;
  Gold: TextLayout;
  btn_add: Picture;
  goldbar: Picture;
  topBar: Box;
  shade: Picture;
  level1: LevelButtonLayout;
  level2: LevelButtonLayout;
  level3: LevelButtonLayout;
  level4: LevelButtonLayout;
  level5: LevelButtonLayout;
  levels: Box;
  startBtn: Picture;
  gun: Picture;
  dot: Picture;
  shopBtn: Picture;
  bottomBar: Box;
  stand: Timeline;
  in: Timeline;
  out: Timeline;
  startBtnAni: Timeline;
}

export interface InsertLayout extends Box {
  dim: Shape;
  icon: Picture;
  adid: Label;
  frame: Picture;
  close: Picture;
}

export interface LevelButtonLayout extends Box {
  giant: Picture;
  n0: Picture;
  done: Picture;
  lock: Picture;
  level: TextLayout;
  t0: Timeline;
}

export interface PauseLayout extends Box {
  dim: Shape;
  panel: Picture;
  musicLabel: Picture;
  music: Picture;
  musicBtn: Picture;
  soundLabel: Picture;
  sound: Picture;
  soundBtn: Picture;
  shockLabel: Picture;
  shock: Picture;
  shockBtn: Picture;
  home: Picture;
  restart: Picture;
  continue: Picture;
  board: Box;
  pauseIn: Timeline;
  pauseOut: Timeline;
}

export interface SelectLayout extends Box {
  dim: Shape;
  panel: Picture;
  light: Picture;
  closeBtn: Picture;
  odd: Picture;
  even: Picture;
  level: TextLayout;
  levelBar: Picture;
  start: Picture;
  board: Box;
  open: Timeline;
  close: Timeline;
  img_select: Timeline;
}

export interface SetingLayout extends Box {
  dim: Shape;
  panel: Picture;
  close: Picture;
  musicLabel: Picture;
  music: Picture;
  musicBtn: Picture;
  soundLabel: Picture;
  sound: Picture;
  soundBtn: Picture;
  shockLabel: Picture;
  shock: Picture;
  shockBtn: Picture;
  yhBtn: Picture;
  ysBtn: Picture;
  board: Box;
  setingIn: Timeline;
  setingOut: Timeline;
}

export interface ShopLayout extends Box {
  dim: Shape;
  showcase: Shape;
  light: Picture;
  rays: Box;
  shopTitle: Picture;
  close: Picture;
  purse: Picture;
  Gold: TextLayout;
  goldbar: Picture;
  photo: Picture;
  strength: TextLayout;
  shadow: Picture;
  evolved: Box;
  stat0: GunStatLayout;
  stat1: GunStatLayout;
  stat2: GunStatLayout;
  stat3: GunStatLayout;
  stat4: GunStatLayout;
  gunShow: GunShowLayout;
  item1: ShopItemLayout;
  item2: ShopItemLayout;
  item3: ShopItemLayout;
  item4: ShopItemLayout;
  item5: ShopItemLayout;
  list: Box;
  upgrade1: UpgradeLayout;
  upgrade2: UpgradeLayout;
  upgrade3: UpgradeLayout;
  upgrades: Box;
  n0: Picture;
  n2: Picture;
  price: TextLayout;
  n4: Picture;
  n5: Picture;
  BuyBtn: Picture;
  hand: Picture;
  guide: Box;
  board: Box;
  c1: Timeline;
  invite: Timeline;
  point: Timeline;
  turn: Timeline;
}

export interface ShopItemLayout extends Box {
  n3: Picture;
  n1: Picture;
  tips: Picture;
  tipsTxt: Picture;
  title: TextLayout;
  bar: Shape;
  progress: TextLayout;
  growth: Box;
  tag: Shape;
  price: TextLayout;
  offer: Box;
  select: Picture;
  inUse: Picture;
  dot: Picture;
}

export interface TryGunLayout extends Box {
  dim: Shape;
  panel: Picture;
  light: Picture;
  closeBtn: Picture;
  loader: Picture;
  gain: TextLayout;
  btn_freeTry: Picture;
  btn_shiyong: Picture;
  checkMark: Picture;
  checkBox: Box;
  btn_nothank: Picture;
  board: Box;
  in: Timeline;
  out: Timeline;
  ct_checkMark: Timeline;
  turn: Timeline;
}

export interface UpgradeLayout extends Picture {
  level: InkLayout;
  goal: InkLayout;
  tag: Shape;
  plus: Picture;
  coin: Picture;
  n1: TextLayout;
  full: TextLayout;
}

export type InkLayout = Label;

export type TextLayout = Label;
