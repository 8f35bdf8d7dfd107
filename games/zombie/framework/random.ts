/** A whole number from `min` to `max` - 1, each as likely. */
export function random(min: number, max: number): number {
  return min + Math.floor(Math.random() * (max - min));
}
