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
  /** Invites to leap off the slide. */
  leapSign: 'feiyue_01',
  /** On it the player sits after a fall into the water. */
  fallFloat: 'fudao_01',
  /** Shows the player where he will land. */
  landingMark: 'luodian_01',

  effectBlockLeft: 'Zhangai_03_Effect',
  effectBlockMiddle: 'Zhangai_02_Effect',
  effectBlockRight: 'Zhangai_01_Effect',
  effectWall: 'men_effect',
  effectBoom: 'boom_effect',
  effectCoin: 'coin_effect',
  /** A boost has started. */
  effectSou: 'sou_effect',
  /** Slipped on a banana peel. */
  effectXiu: 'xiu_effect',
  /** A block hit softened by the skin. */
  effectMianyi: 'mianyi_effect',
  effectTail: 'PengQi_TuoWei',
  effectHitPlayer: 'PengZhuangYan',
  /** A side bump dodged thanks to the skin. */
  effectLinqiao: 'linqiao_effect',
  effectXuanyun: 'Sw_XuanYun',
  effectDead: 'Sw_Yan',
  /** The flight trails of the skins 4, 10 and 12. */
  flyEffect: 'fly_tail',
  flyEffect2: 'fly_tail_xiaonanhai',
  flyEffect3: 'miaoniang_effect',
  effectJumpWater: 'LuoShui_ShuiHua',
  /** Back on the slide, or fallen into the water beside it. */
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

  /** Followed by a rank id. */
  ID_GAME: 'GAME_RANK_',
  ID_MAIN_SCENE: 'MAIN_SCENE',
} as const;

/** The file of a 3D prefab. */
export function modelFile(name: string): string {
  return Resdefine.prefix + name + Resdefine.behindfix;
}
