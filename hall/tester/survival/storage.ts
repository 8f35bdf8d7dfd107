import { expect } from 'vitest';
import { expectWholeScreen, type Trial } from './trial';

/** Fills every item that the game reads with this text, until the game writes it. */
export function rubbishSaves(rubbish: string): Trial {
  return roundWith(`{
    const { getItem } = Storage.prototype;
    Storage.prototype.getItem = function (key) {
      return getItem.call(this, key) ?? (this === localStorage ? ${JSON.stringify(rubbish)} : null);
    };
  }`);
}

export const fullStorage = roundWith(`{
  const { setItem } = Storage.prototype;
  Storage.prototype.setItem = function (key, text) {
    if (this === localStorage) throw new DOMException('The storage is full.', 'QuotaExceededError');
    setItem.call(this, key, text);
  };
}`);

/** Plays a new player's round in a page that runs a script first. */
function roundWith(script: string): Trial {
  return async (tour, open) => {
    const tester = await open({ saved: {}, prepare: ({ page }) => page.addInitScript(script) });
    await tour.round(tester, (stop) => expectWholeScreen(tester, stop));
    expect(tester.errors).toEqual([]);
  };
}
