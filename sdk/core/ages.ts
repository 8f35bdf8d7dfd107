export function ageOf(code: number): number | undefined {
  return AGES[code];
}

export function ageLine(age: number | string): string {
  return `本游戏使用于年满${age}周岁及以上的用户\n建议未成年在家长监护下使用该游戏产品`;
}

/** The lowest ages for a game, by the code that the online parameters send; 0 stands for no notice. */
const AGES: Record<number, number | undefined> = { 1: 8, 2: 12, 3: 16, 4: 3, 5: 7, 6: 18 };
