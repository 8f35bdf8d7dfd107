import { clock, type Label, pop } from '#engine';

/** Shows a few words for so many ms. Later words replace them. */
export function sayFor(time: number, label: Label, text: string): void {
  clock.stopAll(label);
  label.set({ text, visible: true });
  pop(label, 0.3, 350);
  clock.once(time, label, () => label.set({ visible: false }));
}
