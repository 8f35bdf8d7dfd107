/*
 * Feeds sample numbers to `checkIdCard`. The rows refused for region, century or leap day in 18
 * digits end in the right check character, so only the named rule can refuse them.
 */
import { expect, test } from 'vitest';
import { checkIdCard } from './idCard';

// The first row's weighted sum is 166; 166 % 11 is 1, which picks '0'.
test.each([
  ['110101199003070070', true, 'a whole number'],
  ['11010119900307002X', true, 'with an X at its end'],
  ['11010119900307002x', true, 'with a small x'],
  ['110101199003070071', false, 'with a wrong last character'],
  ['110101200002290018', true, 'a leap day'],
  ['110101200102290015', false, 'a leap day in another year'],
  ['390101199003070072', false, 'of no region'],
  ['110101189003070071', false, 'of the 19th century'],
  [' 1010119900307007X', false, 'with a blank'],
  ['110101900307007', true, 'an old number'],
  ['110101900431007', false, 'an old number with a 31st of April'],
  ['110101000229007', false, 'an old number with a leap day in 1900'],
  ['1101019003070070', false, 'neither old nor new'],
])('%s: %s, %s', (idCard, isValid) => {
  expect(checkIdCard(idCard)).toBe(isValid);
});
