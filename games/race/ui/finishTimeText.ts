/** A finish time in seconds, such as 63.25 or 104.3. */
export function finishTimeText(seconds: number): string {
  return seconds.toFixed(seconds > 100 ? 1 : 2);
}
