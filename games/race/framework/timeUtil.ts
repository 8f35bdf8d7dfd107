/**
 * Times in ms since 1970, around a server's clock and the calendar of UTC+8. "Local" is the time zone of the phone. Some
 * operations shift a time so that its local fields read the clock of UTC+8.
 */
export const TimeUtil = {
  serverTime: 0,
  lastUpdateTime: 0,

  DATETIME_ONE_MINUTE: 60_000,
  ONE_MINUTE_SECENDS: 60,
  oneHourMillisecneds: 3_600_000,
  oneHourSecends: 3600,
  oneDayToMillisecends: 86_400_000,
  /** The offset of UTC+8 in minutes, as `getTimezoneOffset` counts it. */
  recordTimeZoneDiffMiSec: -480,
  DAY_BEFORE_YESTERDAY: -2,
  YESTERDAY: -1,
  TODAY: 0,

  setServerTime(time: number): void {
    TimeUtil.serverTime = time;
    TimeUtil.lastUpdateTime = TimeUtil.getTime();
  },

  /** The server's clock, carried on by the phone's; without one, the phone's. */
  getServerTime(): number {
    return TimeUtil.serverTime + TimeUtil.getTime() - TimeUtil.lastUpdateTime;
  },

  /** The server's time, shifted to read as UTC+8. */
  getServerTimeDifference(): number {
    return TimeUtil.getServerTime() + shiftAt(TimeUtil.getTime());
  },

  timeZoneConversion(time: number): number {
    return time - shiftAt(time);
  },

  timeZoneReConversion(time: number): number {
    return time + shiftAt(time);
  },

  /** The next time at which the clock of UTC+8 shows this hour. */
  getConfigTime(hour: number, minute = 0, second = 0): number {
    const now = TimeUtil.getServerTimeDifference();
    const at = new Date(now).setHours(hour, minute, second);
    return TimeUtil.timeZoneConversion(at > now ? at : at + TimeUtil.oneDayToMillisecends);
  },

  getTime(): number {
    return Date.now();
  },

  /** The date `passDay` days later: "2024-05-09". */
  parseDate(time: number, doc = '-', passDay = 0): string {
    const date = new Date(time + passDay * TimeUtil.oneDayToMillisecends);
    return [date.getFullYear(), TimeUtil.puz(date.getMonth() + 1), TimeUtil.puz(date.getDate())].join(doc);
  },

  /** "2024-05-09 08:05:00" */
  toTimeFromLong(time: number): string {
    const date = new Date(time);
    const clock = [date.getHours(), date.getMinutes(), date.getSeconds()].map(TimeUtil.puz).join(':');
    return `${TimeUtil.parseDate(time)} ${clock}`;
  },

  toTimeFromParam(year: number, month: number, day: number, hour: number, minute: number, second: number): number {
    return new Date(year, month - 1, day, hour, minute, second).getTime();
  },

  /** Minutes and seconds within the hour: "01:40". */
  toTimeMinuteString(seconds: number): string {
    return [Math.floor(seconds / 60) % 60, Math.floor(seconds) % 60].map(TimeUtil.puz).join(':');
  },

  /** The local time of day: "08:05". */
  toTimeHourString(seconds: number): string {
    const date = new Date(seconds * 1000);
    return [date.getHours(), date.getMinutes()].map(TimeUtil.puz).join(':');
  },

  /** A duration: "100:00:00". */
  toTimeString(seconds: number): string {
    return `${TimeUtil.puz(Math.floor(seconds / 3600))}:${TimeUtil.toTimeMinuteString(seconds)}`;
  },

  /** Whether the year, the month or the day of the month is a greater number than before. */
  isPassData(lastTime: number, currentTime: number): boolean {
    const [last, current] = [lastTime, currentTime].map((time) => TimeUtil.parseDate(time).split('-').map(Number));
    return current.some((field, i) => field > last[i]);
  },

  /** The days of UTC+8 between two times; a day begins at `hour`. */
  exceedDays(lastTime: number, currentTime: number, hour = 0): number {
    const dayOf = (time: number) =>
      Math.floor((time + (8 - hour) * TimeUtil.oneHourMillisecneds) / TimeUtil.oneDayToMillisecends);
    return Math.abs(dayOf(currentTime) - dayOf(lastTime));
  },

  getDifferenceHours(lastTime: number, currentTime: number): number {
    return Math.floor((currentTime - lastTime) / TimeUtil.oneHourMillisecneds);
  },

  getDifferenceDays(lastTime: number, currentTime: number): number {
    return Math.floor((currentTime - lastTime) / TimeUtil.oneDayToMillisecends);
  },

  /** "2024年5月9日 8时5分0秒" */
  getTimeFormLong(time: number): string {
    const date = new Date(time);
    const day = `${date.getFullYear()}年${date.getMonth() + 1}月${date.getDate()}日`;
    return `${day} ${date.getHours()}时${date.getMinutes()}分${date.getSeconds()}秒`;
  },

  puz(number: number): string {
    return number < 10 ? `0${number}` : String(number);
  },

  getSurplusTime(endTime: number, now: number): number {
    return Math.ceil((endTime - now) / 1000);
  },

  isOutTime(startTime: number, span: number): boolean {
    return TimeUtil.getServerTime() > startTime + span;
  },

  /** The time that has passed since `preTime`: "3小时前". */
  getPerTimeStr(preTime: number): string {
    const age = TimeUtil.getServerTime() - preTime;
    const units: [number, string][] = [
      [TimeUtil.oneDayToMillisecends, '天前'],
      [TimeUtil.oneHourMillisecneds, '小时前'],
      [TimeUtil.DATETIME_ONE_MINUTE, '分钟前'],
    ];
    const unit = units.find(([length]) => age > length);
    return unit ? Math.floor(age / unit[0]) + unit[1] : '刚刚';
  },
};

/** The shift that makes a time's local fields read the clock of UTC+8. */
function shiftAt(time: number): number {
  const offset = new Date(time).getTimezoneOffset();
  return (offset - TimeUtil.recordTimeZoneDiffMiSec) * TimeUtil.DATETIME_ONE_MINUTE;
}
