// Written by `npm run layouts` from the layout files. Do not edit.
import type { Box, Digits, Label, LayoutPath, List, Picture, Shape, Timeline } from '#engine';

export const layouts = {
  LoadScene: 'LoadScene.json' as LayoutPath<LoadSceneLayout>,
  MainScene: 'MainScene.json' as LayoutPath<MainSceneLayout>,
  Board: 'common/Board.json' as LayoutPath<BoardLayout>,
  Button: 'common/Button.json' as LayoutPath<ButtonLayout>,
  CheckBox: 'common/CheckBox.json' as LayoutPath<CheckBoxLayout>,
  Close: 'common/Close.json' as LayoutPath<CloseLayout>,
  Ink: 'common/Ink.json' as LayoutPath<InkLayout>,
  Light: 'common/Light.json' as LayoutPath<LightLayout>,
  NoThanks: 'common/NoThanks.json' as LayoutPath<NoThanksLayout>,
  Shade: 'common/Shade.json' as LayoutPath<ShadeLayout>,
  Words: 'common/Words.json' as LayoutPath<WordsLayout>,
  MatchHead: 'main/MatchHead.json' as LayoutPath<MatchHeadLayout>,
  NameTag: 'main/NameTag.json' as LayoutPath<NameTagLayout>,
  RankBar: 'main/RankBar.json' as LayoutPath<RankBarLayout>,
  RankRow: 'main/RankRow.json' as LayoutPath<RankRowLayout>,
  UI_Dead: 'main/UI_Dead.json' as LayoutPath<UI_DeadLayout>,
  UI_End: 'main/UI_End.json' as LayoutPath<UI_EndLayout>,
  UI_EndRank: 'main/UI_EndRank.json' as LayoutPath<UI_EndRankLayout>,
  UI_Fight: 'main/UI_Fight.json' as LayoutPath<UI_FightLayout>,
  UI_Load: 'main/UI_Load.json' as LayoutPath<UI_LoadLayout>,
  UI_Main: 'main/UI_Main.json' as LayoutPath<UI_MainLayout>,
  UI_Name: 'main/UI_Name.json' as LayoutPath<UI_NameLayout>,
  UI_Ready: 'main/UI_Ready.json' as LayoutPath<UI_ReadyLayout>,
  ui_Settle: 'ui_prefabs/ui_Settle.json' as LayoutPath<ui_SettleLayout>,
  ui_getCoin: 'ui_prefabs/ui_getCoin.json' as LayoutPath<ui_getCoinLayout>,
  ui_map: 'ui_prefabs/ui_map.json' as LayoutPath<ui_mapLayout>,
  ui_match: 'ui_prefabs/ui_match.json' as LayoutPath<ui_matchLayout>,
  ui_rank_upgrade: 'ui_prefabs/ui_rank_upgrade.json' as LayoutPath<ui_rank_upgradeLayout>,
  ui_set: 'ui_prefabs/ui_set.json' as LayoutPath<ui_setLayout>,
  ui_sign: 'ui_prefabs/ui_sign.json' as LayoutPath<ui_signLayout>,
  ui_skin: 'ui_prefabs/ui_skin.json' as LayoutPath<ui_skinLayout>,
  ui_skin_try: 'ui_prefabs/ui_skin_try.json' as LayoutPath<ui_skin_tryLayout>,
  ui_try_reborn: 'ui_prefabs/ui_try_reborn.json' as LayoutPath<ui_try_rebornLayout>,
};

export interface LoadSceneLayout extends Box {
  bg: Picture;
  logo: Picture;
  bar: Picture;
  percentTxt: WordsLayout;
  progress: Box;
}

export interface MainSceneLayout extends Box {
  ui_main: UI_MainLayout;
  ui_name: UI_NameLayout;
  ui_fight: UI_FightLayout;
  ui_ready: UI_ReadyLayout;
  ui_dead: UI_DeadLayout;
  ui_end_rank: UI_EndRankLayout;
  ui_end: UI_EndLayout;
  ui_load: UI_LoadLayout;
  ani_dead_init: Timeline;
  ani_end_rank_init: Timeline;
  ani_ui_end_init: Timeline;
}

export type BoardLayout = Picture;

export type ButtonLayout = Picture;

export interface CheckBoxLayout extends Box {
  checkMark: Picture;
}

export type CloseLayout = ButtonLayout;

export type InkLayout = Label;

export interface LightLayout extends Picture {
  aniTurn: Timeline;
}

export type NoThanksLayout = ButtonLayout;

export type ShadeLayout = Shape;

export type WordsLayout = Label;

export interface MatchHeadLayout extends Picture {
  somebody: Box;
  load_icon: Picture;
  head_icon: Picture;
  text_self: WordsLayout;
  aniHead: Timeline;
}

export interface NameTagLayout extends WordsLayout {
  img_icon: Picture;
  text_rank: WordsLayout;
}

export interface RankBarLayout extends Picture {
  progress_front: Picture;
  track: Box;
  text_progress: WordsLayout;
  light: LightLayout;
  img_rank_count: Picture;
  img_rank: Picture;
  text_score: WordsLayout;
  img_score: Picture;
  img_icon: Picture;
  text_notice: WordsLayout;
  notice_bg: Picture;
  reward_bg: Box;
}

export interface RankRowLayout extends Box {
  img_single_self: Picture;
  img_team_self: Picture;
  img_team_enemy: Picture;
  img_team_team: Picture;
  img_team_other: Picture;
  img_rank_icon: Picture;
  text_rank: InkLayout;
  img_icon: Picture;
  text_name: InkLayout;
  img_time: Picture;
  text_time: InkLayout;
  img_kill: Picture;
  text_score: InkLayout;
  text_kill: InkLayout;
}

export interface UI_DeadLayout extends Box {
  shade: ShadeLayout;
  text_hint: InkLayout;
  text_time: WordsLayout;
  board: BoardLayout;
  title: Picture;
  text_reborn_count: WordsLayout;
  btn_reborn_card: ButtonLayout;
  btn_reborn_ad: ButtonLayout;
  checkBox: CheckBoxLayout;
  btn_lingqu: ButtonLayout;
  btn_nothank: NoThanksLayout;
  content: Box;
}

export interface UI_EndLayout extends Box {
  lightRank: Picture;
  lightWin: Picture;
  lightfail: Picture;
  swimmer: Picture;
  crowd: Box;
  trophy: Picture;
  champion: Box;
  img_win_title: Picture;
  img_dead_title: Picture;
  img_win_blue: Picture;
  img_win_red: Picture;
  head: Box;
  text_title: WordsLayout;
  text_blue: WordsLayout;
  text_red: WordsLayout;
  container_team: Box;
  text_way: WordsLayout;
  text_cheer: WordsLayout;
  text_newscore: WordsLayout;
  text_coin: WordsLayout;
  board: Picture;
  progress_rank: RankBarLayout;
  reward_icon: Picture;
  reward_text: WordsLayout;
  reward_bg: Picture;
  btn_next: ButtonLayout;
  content: Box;
  confetti: Box;
}

export interface UI_EndRankLayout_listCell extends Box {
  row: RankRowLayout;
}

export interface UI_EndRankLayout extends Box {
  shade: ShadeLayout;
  title: Picture;
  text_title: InkLayout;
  list: List<UI_EndRankLayout_listCell>;
  sigleModelBg: Box;
  text_blue: Digits;
  text_red: Digits;
  img_vs: Picture;
  sample_item: RankRowLayout;
  rows: Box;
  btn_skip: ButtonLayout;
  content: Box;
}

export interface UI_FightLayout extends Box {
  click_bg: Box;
  progress_front: Picture;
  img_blue: Picture;
  img_red: Picture;
  img_campion_point: Picture;
  campion: Picture;
  progress_bg: Picture;
  img_icon: Picture;
  text_rank: WordsLayout;
  img_coin: Picture;
  text_total_coin: WordsLayout;
  img_coin_bg: Picture;
  text_kill: WordsLayout;
  img_kill_bg: Picture;
  text_blue: WordsLayout;
  text_red: WordsLayout;
  container_team_notice: Box;
  img_time: Picture;
  text_notice_time: Digits;
  container_end_notice: Box;
  text_coin: WordsLayout;
  img_hint: Picture;
  hand: Picture;
  img_guide: Picture;
  img_leap: Picture;
  hand_leap: Picture;
  text_lesson: WordsLayout;
  leap: Box;
  img_flight: Picture;
  hand_flight: Picture;
  text_flight: WordsLayout;
  flight: Box;
  way: Box;
  text_way: WordsLayout;
  text_place: WordsLayout;
  text_leap: WordsLayout;
  ad: Picture;
  countdown: WordsLayout;
  btn_magnet: ButtonLayout;
  btn_speedup: ButtonLayout;
  btn_pause: ButtonLayout;
  aniGuide: Timeline;
}

export interface UI_LoadLayout extends Box {
  img_load: Picture;
  aniTurn: Timeline;
}

export interface UI_MainLayout extends Box {
  img_coin: Picture;
  text_coin: WordsLayout;
  btn_addCoin: ButtonLayout;
  img_coin_bg: Picture;
  text_num: WordsLayout;
  img_add: ButtonLayout;
  img_reborn_bg: Picture;
  btn_set: ButtonLayout;
  img_rank_count: Picture;
  img_rank: Picture;
  text_rank: WordsLayout;
  progress_bg: Picture;
  progress_front: Picture;
  text_progress: WordsLayout;
  img_next: Picture;
  text_next: WordsLayout;
  next: Box;
  progress_rank: Box;
  text_campion: WordsLayout;
  container_up: Box;
  btn_skin: ButtonLayout;
  img_tip: Picture;
  img_btn_map: ButtonLayout;
  img_sign_red: Picture;
  btn_sign: ButtonLayout;
  img_btn_single: ButtonLayout;
  img_btn_multi: ButtonLayout;
  panle: Box;
}

export interface UI_NameLayout extends Box {
  head_info: NameTagLayout;
}

export interface UI_ReadyLayout extends Box {
  text_occasion: WordsLayout;
  start_cir: Picture;
  img_3: Picture;
  img_2: Picture;
  img_1: Picture;
  img_go: Picture;
}

export interface ui_SettleLayout extends Box {
  shade: ShadeLayout;
  light: LightLayout;
  img_win: Picture;
  img_lose: Picture;
  wheel: Picture;
  arrow: Picture;
  cir: Picture;
  pointer: Box;
  amount: Box;
  itemNum: WordsLayout;
  ad: Picture;
  btn_duobeilingqu: ButtonLayout;
  di: Picture;
  checkMark: Picture;
  tips: Picture;
  checkBox: Box;
  btn_lingqu: ButtonLayout;
  btn_putonglingqu: ButtonLayout;
  endWheel: Box;
  content: Box;
  aniOpen: Timeline;
}

export interface ui_getCoinLayout extends Box {
  shade: ShadeLayout;
  light: LightLayout;
  prize: Picture;
  board: BoardLayout;
  titleImg: Picture;
  btn_close: CloseLayout;
  img_btn_do: ButtonLayout;
  checkBox: CheckBoxLayout;
  btn_lingqu: ButtonLayout;
  btn_nothank: NoThanksLayout;
  content: Box;
  aniOpen: Timeline;
}

export interface ui_mapLayout_maplistCell extends Box {
  img_icon: Picture;
  img_lock: Picture;
  text_name: WordsLayout;
  txt_coming: InkLayout;
  maxScoreTitle: InkLayout;
  text_time: WordsLayout;
  tipsTxt: InkLayout;
  img_new: Picture;
  item: Shape;
}

export interface ui_mapLayout extends Box {
  bg: ShadeLayout;
  maplist: List<ui_mapLayout_maplistCell>;
  soft: Picture;
  titleImg: Picture;
  text_draw: WordsLayout;
  img_btn_back: ButtonLayout;
  aniOpen: Timeline;
}

export interface ui_matchLayout extends Box {
  img_bg: ShadeLayout;
  title: Picture;
  text_map: InkLayout;
  head_bg: MatchHeadLayout;
  content_bg: Picture;
  team_blue: Picture;
  team_red: Picture;
  versus: Picture;
  img_vs: Box;
  notice: WordsLayout;
  content: Box;
  aniOpen: Timeline;
}

export interface ui_rank_upgradeLayout extends Box {
  shade: ShadeLayout;
  light: LightLayout;
  title: Picture;
  img_gift: Picture;
  gift: Shape;
  img_rank_count: Picture;
  img_rank: Picture;
  img_skin: Picture;
  new_skin: Box;
  text_hint: WordsLayout;
  btn_close: ButtonLayout;
  content_bg: Box;
  aniOpen: Timeline;
}

export interface ui_setLayout extends Box {
  shade: ShadeLayout;
  title: WordsLayout;
  btn_close: CloseLayout;
  pro: Picture;
  swit: Picture;
  box1: Box;
  box2: Box;
  box3: Box;
  box: Box;
  content: Box;
  aniOpen: Timeline;
}

export interface ui_signLayout_item_listCell extends Box {
  imgToday: Picture;
  imgReward: Picture;
  labDay: WordsLayout;
  labReward: InkLayout;
  imgGray: Picture;
  imgSign: Picture;
}

export interface ui_signLayout extends Box {
  shade: ShadeLayout;
  item_list: List<ui_signLayout_item_listCell>;
  btn_get: ButtonLayout;
  lab_get: InkLayout;
  board: Box;
  titleImg: Picture;
  btn_Close: CloseLayout;
  checkBox: CheckBoxLayout;
  btn_lingqu: ButtonLayout;
  btn_nothank: NoThanksLayout;
  imgCon: Picture;
  img_change: Picture;
  lab_Reward_add: WordsLayout;
  btn_get_add: ButtonLayout;
  btn_No: NoThanksLayout;
  box_add: Box;
  content: Box;
  aniOpen: Timeline;
}

export interface ui_skinLayout_item_listCell extends Box {
  item_bg: Picture;
  img_icon: Picture;
  text_name: InkLayout;
  img_mask: Picture;
  img_select: Picture;
  img_use: Picture;
}

export interface ui_skinLayout extends Box {
  img_bg: Box;
  btn_back: ButtonLayout;
  img_coin: Picture;
  text_coin: WordsLayout;
  text_speed: WordsLayout;
  text_fly: WordsLayout;
  text_hit: WordsLayout;
  text_hint1: WordsLayout;
  text_hint2: WordsLayout;
  text_unlock_coin: WordsLayout;
  img_coin_unlock: ButtonLayout;
  adTxt: WordsLayout;
  btn_watchad: ButtonLayout;
  btn_sign: ButtonLayout;
  img_unlock: Picture;
  item_list: List<ui_skinLayout_item_listCell>;
  panel: Box;
}

export interface ui_skin_tryLayout extends Box {
  img_bg: ShadeLayout;
  light: LightLayout;
  img_icon: Picture;
  text_name: WordsLayout;
  text_intro: InkLayout;
  text_hint_count: WordsLayout;
  text_hint_bg: Picture;
  board: BoardLayout;
  titleImg: Picture;
  btn_close: CloseLayout;
  btn_try: ButtonLayout;
  checkBox: CheckBoxLayout;
  btn_lingqu: ButtonLayout;
  btn_nothank: NoThanksLayout;
  content: Box;
  aniOpen: Timeline;
}

export interface ui_try_rebornLayout extends Box {
  shade: ShadeLayout;
  light: LightLayout;
  prize: Picture;
  text_count: WordsLayout;
  board: BoardLayout;
  titleImg: Picture;
  btn_close: CloseLayout;
  img_btn_do: ButtonLayout;
  checkBox: CheckBoxLayout;
  btn_lingqu: ButtonLayout;
  btn_nothank: NoThanksLayout;
  content: Box;
  aniOpen: Timeline;
}
