/** What players call the rifles, by their `playerId`. */
export const RIFLE_NAMES = ['老猎枪', '旋风', '大白鲨', '打气筒', '火龙', '外星枪'];
