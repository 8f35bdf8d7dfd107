/** Whether a text can be the number of a resident's identity card: its region, its date and its last character. */
export function checkIdCard(idCard: string): boolean {
  const [, region, year, month, day] = OLD.exec(idCard) ?? NEW.exec(idCard) ?? [];
  if (!REGIONS.includes(region) || !isDay(year.padStart(4, '19'), month, day)) return false;
  return idCard.length === 15 || checkCharacter(idCard) === idCard[17].toUpperCase();
}

/** Numbers given until 1999, without the century and the last character. */
const OLD = /^([1-9]\d)\d{4}(\d\d)(\d\d)(\d\d)\d{3}$/;
const NEW = /^([1-9]\d)\d{4}((?:19|20)\d\d)(\d\d)(\d\d)\d{3}[\dXx]$/;

const REGIONS = [
  ...['11', '12', '13', '14', '15', '21', '22', '23', '31', '32', '33', '34', '35', '36', '37', '41', '42', '43'],
  ...['44', '45', '46', '50', '51', '52', '53', '54', '61', '62', '63', '64', '65', '71', '81', '82', '91'],
];

function isDay(year: string, month: string, day: string): boolean {
  const daysInMonth = new Date(Number(year), Number(month), 0).getDate();
  return Number(month) >= 1 && Number(month) <= 12 && Number(day) >= 1 && Number(day) <= daysInMonth;
}

/** The check character by ISO 7064, MOD 11-2. */
function checkCharacter(idCard: string): string {
  const weights = [7, 9, 10, 5, 8, 4, 2, 1, 6, 3, 7, 9, 10, 5, 8, 4, 2];
  const sum = weights.reduce((all, weight, i) => all + weight * Number(idCard[i]), 0);
  return '10X98765432'[sum % 11];
}
