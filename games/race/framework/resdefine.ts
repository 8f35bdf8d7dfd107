/** The names of 3D files, animation clips, sounds and analytics events. A prefab's file is `prefix` + name + `behindfix`. */
export const Resdefine = {
  prefix: 'res/models/',
  behindfix: '.glb',

  cameraPath: 'followCamera',
  /** The crown over the leading racer. */
  kingObjPath: 'huangguan_01',
  /** The skin shop's turntable. */
  pifu_scene: 'pifu_01',

  speedUp: 'jiasu_01',
  blockLeft: 'Zhangai_03',
  blockMiddle: 'Zhangai_02',
  blockRight: 'Zhangai_01',
  circleBlock: 'HS_men_01',
  xiangjiaopi: 'HS_xiangjiaopi_01',
  boomPath: 'HS_zhadan_01',
  coinPath: 'HS_jinbi_01',
  /** The sign that invites to leap off the slide. */
  leapSign: 'feiyue_01',
  /** The float on which the player sits after a fall into the water. */
  fallFloat: 'fudao_01',
  /** The target that shows the player where he will land. */
  landingMark: 'luodian_01',

  effectBlockLeft: 'Zhangai_03_Effect',
  effectBlockMiddle: 'Zhangai_02_Effect',
  effectBlockRight: 'Zhangai_01_Effect',
  effectWall: 'men_effect',
  effectBoom: 'boom_effect',
  effectCoin: 'coin_effect',
  /** Shown when a boost starts. */
  effectSou: 'sou_effect',
  /** Shown when the player slips on a banana peel. */
  effectXiu: 'xiu_effect',
  /** Shown when the skin softens a hit on a block. */
  effectMianyi: 'mianyi_effect',
  effectTail: 'PengQi_TuoWei',
  effectHitPlayer: 'PengZhuangYan',
  /** Shown when the skin lets the player dodge a bump from the side. */
  effectLinqiao: 'linqiao_effect',
  effectXuanyun: 'Sw_XuanYun',
  effectDead: 'Sw_Yan',
  /** The flight trail of skin 4. */
  flyEffect: 'fly_tail',
  /** The flight trail of skin 10. */
  flyEffect2: 'fly_tail_xiaonanhai',
  /** The flight trail of skin 12. */
  flyEffect3: 'miaoniang_effect',
  effectJumpWater: 'LuoShui_ShuiHua',
  /** Shown when the player lands on the slide, or falls into the water beside it. */
  effectLanding: 'LuoDi_ShuiHua',
  effectDownWater: 'ShuiPao',
  effectUpWater: 'ShuiPao2',
  effectShuibo: 'ShuiBo',

  anim_move: 'swim',
  anim_speedup: 'speed_swim',
  anim_move_left: 'swim_left',
  anim_move_right: 'swim_right',
  anim_jump_roll: 'roll',
  anim_fly: 'fly',
  anim_jump: 'jump',
  anim_dead: 'stun',
  anim_swimup: 'swimming',
  anim_swimidle: 'swim_idle',
  anim_stand_lose: 'lose',
  anim_stand_show: 'stand',
  anim_stand_random: 'random',
  anim_say_hello: 'sayhello',

  audio_bg: 'bg',
  audio_gameBGM: 'bgm',
  audio_countdown: 'countdown',
  audio_water: 'water',
  audio_speedup: 'SpeedUp',
  audio_magnet: 'magnet',
  audio_coin: 'coin',
  audio_hit_wall: 'hitwall',
  audio_hit_player: 'hit_player',
  audio_hit_ground: 'hit_ground',
  audio_drop_water: 'drop_water',
  audio_win: 'win',
  audio_cheer: 'cheer',
  audio_button: 'button',

  /** The start of an event's name, which ends with the id of the player's rank. */
  ID_GAME: 'GAME_RANK_',
  ID_MAIN_SCENE: 'MAIN_SCENE',
} as const;

/** The file of a 3D prefab. */
export function modelFile(name: string): string {
  return Resdefine.prefix + name + Resdefine.behindfix;
}
