/** The rifles, in the order of their `playerId`s. */
export const RIFLES = [
  { name: 'HunterRifle_prefab', title: '老猎枪', price: 0, shotSound: '1Barrett' },
  { name: 'Sniper_Rifle_2', title: '旋风', price: 2000, shotSound: '2SVD' },
  { name: 'Sniper_Rifle_5', title: '大白鲨', price: 3000, shotSound: '3Mosin-Nagant' },
  { name: 'Sniper_Rifle_3', title: '打气筒', price: 5000, shotSound: '4Sniper4' },
  { name: 'Sniper_Rifle_1', title: '火龙', price: 6000, shotSound: '5AWM' },
  { name: 'Sniper_Rifle_4', title: '外星枪', price: 6000, shotSound: '6Sniper6' },
];
