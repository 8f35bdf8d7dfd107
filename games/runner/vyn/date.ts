/** The phone's clock, in its own time zone; read at each access. */
export const Now = {
  // Each getter makes its own `Date`, so two parts read one after the other may belong to
  // different minutes or days.
  get year() {
    return new Date().getFullYear();
  },
  /** The month, from 0. */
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
  // A getter despite its name: it is read without parentheses and gives a text in the default
  // locale.
  get toLocaleDateString() {
    return new Date().toLocaleDateString();
  },
  get toLocaleTimeString() {
    return new Date().toLocaleTimeString();
  },
  /** The time in ms since 1970. */
  get time() {
    return Date.now();
  },

  // Differences to a last time are positive once it has passed, those to a next time while it is
  // still ahead. Both ends are cut to whole seconds first, so the fractions move in steps of a
  // second.
  getHoursDiffLastTime: (lastTime: number) => getSumHoursByTime(lastTime, Date.now()),
  getMinutsDiffLastTime: (lastTime: number) => getSumMinutesByTime(lastTime, Date.now()),
  getSecondsDiffLastTime: (lastTime: number) => getSumSecondsByTime(lastTime, Date.now()),
  getHoursDiffNextTime: (nextTime: number) => getSumHoursByTime(Date.now(), nextTime),
  getMinutsDiffNextTime: (nextTime: number) => getSumMinutesByTime(Date.now(), nextTime),
  getSecondsDiffNextTime: (nextTime: number) => getSumSecondsByTime(Date.now(), nextTime),

  // This and the next three return a point in time in ms, not a span.
  getTimeByMilliseconds: (milliseconds: number) => Date.now() + milliseconds,
  getTimeByScends: (seconds: number) => Date.now() + seconds * SECOND_MS,
  getTimeByMinutes: (minutes: number) => Date.now() + minutes * MINUTE_MS,
  getTimeByHours: (hours: number) => Date.now() + hours * HOUR_MS,
};

export function getTimeByMillisecondsOntime(time: number, milliseconds: number): number {
  return time + milliseconds;
}

export function getTimeByScendsOntime(time: number, seconds: number): number {
  return time + seconds * SECOND_MS;
}

export function getTimeByMinutesOntime(time: number, minutes: number): number {
  return time + minutes * MINUTE_MS;
}

export function getTimeByHoursOntime(time: number, hours: number): number {
  return time + hours * HOUR_MS;
}

/**
 * The parts of a length of time, not a time of day.
 */
export interface Span {
  /** All full hours, which may be more than 24. */
  hours: number;
  minutes: number;
  seconds: number;
}

/**
 * Each remainder drops the larger units: 3,725,000 ms holds 1 hour, the 125,000 left hold 2
 * minutes, and the last 5,000 are 5 seconds. Milliseconds beyond that are dropped.
 */
export function getHMSByTime(msec: number): Span {
  return {
    hours: Math.trunc(msec / HOUR_MS),
    minutes: Math.trunc((msec % HOUR_MS) / MINUTE_MS),
    seconds: Math.trunc((msec % MINUTE_MS) / SECOND_MS),
  };
}

/** The time between the two, such as "01:01:01". */
export function getHMSFormatByTowTime(startTimes: number, endTimes: number): string {
  const { hours, minutes, seconds } = wholeSeconds(startTimes, endTimes);
  return [hours, minutes, seconds].map(twoDigits).join(':');
}

/**
 * Pads but never cuts, so 100 hours stay "100".
 */
export function twoDigits(number: number): string {
  return String(number).padStart(2, '0');
}

export function getSumHoursByTime(startTimes: number, endTimes: number): number {
  const { hours, minutes, seconds } = wholeSeconds(startTimes, endTimes);
  // 5,400 seconds arrive as 1 hour and 30 minutes, which makes 1 + 30 / 60 = 1.5.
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
  // Flooring each end, not the difference, makes 0 to 59,999 give 59 seconds. The count goes back
  // to ms because `getHMSByTime` expects them.
  return getHMSByTime((Math.floor(endTimes / SECOND_MS) - Math.floor(startTimes / SECOND_MS)) * SECOND_MS);
}

/**
 * The functions above read these constants only when called, so none of them may be called before
 * this module has finished loading.
 */
const SECOND_MS = 1000;
const MINUTE_MS = 60 * SECOND_MS;
const HOUR_MS = 60 * MINUTE_MS;
