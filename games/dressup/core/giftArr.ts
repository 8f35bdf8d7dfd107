/** A themed pack of four items. */
export interface Gift {
  /** Names its pictures: "gift/<imgIndex>.png", and with z, h, y and s after the number those of its items. */
  imgIndex: number;
  title: string;
  /** The ids of its garment, pattern, colour and accessory. */
  unk1: number;
  unk2: number;
  unk3: number;
  unk4: number;
}

export const giftArr: readonly Readonly<Gift>[] = [
  { imgIndex: 1, title: '清凉一夏', unk1: 11, unk2: 2, unk3: 5, unk4: 9 },
  { imgIndex: 2, title: '丛林探险', unk1: 5, unk2: 9, unk3: 10, unk4: 5 },
  { imgIndex: 3, title: '原始时代', unk1: 12, unk2: 10, unk3: 1, unk4: 3 },
  { imgIndex: 4, title: '邻家少女', unk1: 8, unk2: 3, unk3: 3, unk4: 8 },
  { imgIndex: 5, title: '轻舞精灵', unk1: 9, unk2: 8, unk3: 5, unk4: 7 },
];
