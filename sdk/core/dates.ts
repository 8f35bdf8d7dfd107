/** The part of `SdkUtils` that reads and compares times. */
export const dates = {
  /** Today as one number: 20260131. */
  getTimeDay(): number {
    const now = new Date();
    return now.getFullYear() * 10_000 + (now.getMonth() + 1) * 100 + now.getDate();
  },

  getTime(): number {
    return Date.now();
  },

  /** Whether at least `interval` seconds lie between two dates. */
  checkInterval(checkTime: number, interval: number, now?: number): boolean {
    return ((now || Date.now()) - checkTime) / 1000 >= interval;
  },

  /** Whether the later of two times has a greater year, month or day, each on its own. */
  dateChange(time: number, now?: number): boolean {
    const [before, after] = [new Date(time), new Date(now || Date.now())];
    return (
      after.getFullYear() > before.getFullYear() ||
      after.getMonth() > before.getMonth() ||
      after.getDate() > before.getDate()
    );
  },

  /** Whether an hour lies between two others, both included; the time between may go over midnight. */
  checkInTimePeriod([start, end]: number[], currentHour?: number | null): boolean {
    const hour = currentHour ?? new Date().getHours();
    return start <= end ? start <= hour && hour <= end : hour >= start || hour <= end;
  },
};
