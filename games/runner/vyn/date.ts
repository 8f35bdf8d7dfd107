const SECOND = 1000;
const MINUTE = 60 * SECOND;
const HOUR = 60 * MINUTE;

/** The phone's clock, in its own time zone; each member reads it anew. */
export const Now = {
  get year() {
    return new Date().getFullYear();
  },
  /** From 0. */
  get month() {
    return new Date().getMonth();
  },
  /** The day of the month. */
  get date() {
    return new Date().getDate();
  },
  /** The day of the week; 0 is Sunday. */
  get day() {
    return new Date().getDay();
  },
  get hours() {
    return new Date().getHours();
  },
  get minutes() {
    return new Date().getMinutes();
  },
  get seconds() {
    return new Date().getSeconds();
  },
  get milliseconds() {
    return new Date().getMilliseconds();
  },
  get toLocaleDateString() {
    return new Date().toLocaleDateString();
  },
  get toLocaleTimeString() {
    return new Date().toLocaleTimeString();
  },
  /** Milliseconds since 1970. */
  get time() {
    return Date.now();
  },

  getHoursDiffLastTime: (lastTime: number) => getSumHoursByTime(lastTime, Date.now()),
  getMinutsDiffLastTime: (lastTime: number) => getSumMinutesByTime(lastTime, Date.now()),
  getSecondsDiffLastTime: (lastTime: number) => getSumSecondsByTime(lastTime, Date.now()),
  getHoursDiffNextTime: (nextTime: number) => getSumHoursByTime(Date.now(), nextTime),
  getMinutsDiffNextTime: (nextTime: number) => getSumMinutesByTime(Date.now(), nextTime),
  getSecondsDiffNextTime: (nextTime: number) => getSumSecondsByTime(Date.now(), nextTime),

  getTimeByMilliseconds: (milliseconds: number) => Date.now() + milliseconds,
  getTimeByScends: (seconds: number) => Date.now() + seconds * SECOND,
  getTimeByMinutes: (minutes: number) => Date.now() + minutes * MINUTE,
  getTimeByHours: (hours: number) => Date.now() + hours * HOUR,
};

export function getTimeByMillisecondsOntime(time: number, milliseconds: number): number {
  return time + milliseconds;
}

export function getTimeByScendsOntime(time: number, seconds: number): number {
  return time + seconds * SECOND;
}

export function getTimeByMinutesOntime(time: number, minutes: number): number {
  return time + minutes * MINUTE;
}

export function getTimeByHoursOntime(time: number, hours: number): number {
  return time + hours * HOUR;
}

export interface Span {
  /** Not wrapped at 24. */
  hours: number;
  minutes: number;
  seconds: number;
}

export function getHMSByTime(msec: number): Span {
  return {
    hours: Math.trunc(msec / HOUR),
    minutes: Math.trunc((msec % HOUR) / MINUTE),
    seconds: Math.trunc((msec % MINUTE) / SECOND),
  };
}

/** "01:01:01" */
export function getHMSFormatByTowTime(startTimes: number, endTimes: number): string {
  const { hours, minutes, seconds } = wholeSeconds(startTimes, endTimes);
  return [hours, minutes, seconds].map(twoDigits).join(':');
}

export function twoDigits(number: number): string {
  return String(number).padStart(2, '0');
}

export function getSumHoursByTime(startTimes: number, endTimes: number): number {
  const { hours, minutes, seconds } = wholeSeconds(startTimes, endTimes);
  return hours + minutes / 60 + seconds / 3600;
}

export function getSumMinutesByTime(startTimes: number, endTimes: number): number {
  const { hours, minutes, seconds } = wholeSeconds(startTimes, endTimes);
  return hours * 60 + minutes + seconds / 60;
}

export function getSumSecondsByTime(startTimes: number, endTimes: number): number {
  const { hours, minutes, seconds } = wholeSeconds(startTimes, endTimes);
  return hours * 3600 + minutes * 60 + seconds;
}

/** Counts the seconds that begin between two times. */
function wholeSeconds(startTimes: number, endTimes: number): Span {
  return getHMSByTime((Math.floor(endTimes / SECOND) - Math.floor(startTimes / SECOND)) * SECOND);
}
