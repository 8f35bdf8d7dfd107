import { type Box, clock, type Label } from '#engine';
import { WKUIUtils } from '../framework/wkUIUtils';

/**
 * Draws the letters of a label unseen, a few in each frame, before `done` shows it: a slow phone takes too long for a whole
 * line of new letters at once. `place` is any visible node.
 */
export function drawAhead(label: Label, place: Box, done: () => void): void {
  const letters = label.visible ? [...new Set(String(label.text))] : [];
  const draft = place.add(WKUIUtils.CloneLabel(label)).set({ text: '', touchable: false });
  draft.scale(0);
  clock.everyFrames(1, draft, () => {
    if (letters.length) draft.text = letters.splice(0, LETTERS_A_FRAME).join('');
    else {
      clock.stopAll(draft);
      draft.destroy();
      done();
    }
  });
}

const LETTERS_A_FRAME = 3;
