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
  ui_match: 'ui_prefabs/ui_match.json' as LayoutPath<ui_matchLayout>,
  ui_rank_upgrade: 'ui_prefabs/ui_rank_upgrade.json' as LayoutPath<ui_rank_upgradeLayout>,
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
  load_icon: Picture;
  head_icon: Picture;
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
  img_rank_count: Picture;
  img_rank: Picture;
  text_score: WordsLayout;
  img_score: Picture;
  text_notice: WordsLayout;
  notice_bg: Picture;
  img_icon: Picture;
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
  shade: ShadeLayout;
  lightRank: Picture;
  lightWin: Picture;
  lightfail: Picture;
  img_win_title: Picture;
  img_dead_title: Picture;
  img_win_blue: Picture;
  img_win_red: Picture;
  head: Box;
  text_title: WordsLayout;
  text_blue: WordsLayout;
  text_red: WordsLayout;
  container_team: Box;
  text_newscore: WordsLayout;
  text_coin: WordsLayout;
  board: Picture;
  progress_rank: RankBarLayout;
  reward_icon: Picture;
  reward_text: WordsLayout;
  reward_bg: Picture;
  btn_next: ButtonLayout;
  content: Box;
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
  img_guide: Picture;
  ad: Picture;
  countdown: WordsLayout;
  btn_magnet: ButtonLayout;
  btn_speedup: ButtonLayout;
  btn_pause: ButtonLayout;
  aniGuide: Timeline;
}

export interface UI_LoadLayout extends Picture {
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

export interface ui_matchLayout extends Box {
  img_bg: Picture;
  title: Picture;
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
  img_rank_count: Picture;
  img_rank: Picture;
  text_hint: WordsLayout;
  btn_close: ButtonLayout;
  content_bg: Box;
  aniOpen: Timeline;
}
