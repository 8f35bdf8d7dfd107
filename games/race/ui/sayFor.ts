import { clock, type Label, pop } from '#engine';

/** Shows a few words for `ms`. Later words replace them. */
export function sayFor(ms: number, label: Label, text: string): void {
  clock.stopAll(label);
  label.set({ text, visible: true });
  pop(label, 0.3, POP_MS);
  clock.once(ms, label, () => label.set({ visible: false }));
}

const POP_MS = 350;
