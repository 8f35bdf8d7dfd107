import { rnd, seedRandom } from './seeded';

/** Helpers for times. Points in time are ms since 1970, lengths are seconds. */
export class UtilTime {
  readonly rnd = rnd;
  readonly seedRandom = seedRandom;

  /** 3725 → "01:02:05". Without `withHour`, the hours are left out while there are none. */
  timeToStamp(seconds: number, withHour = true): string {
    const { hours, minutes, rest } = clockOf(seconds);
    const parts = hours || withHour ? [hours, minutes, rest] : [minutes, rest];
    return parts.map((part) => String(part).padStart(2, '0')).join(':');
  }

  /** 90065 → "1天 1:1:5". */
  timeToStampDay(seconds: number): string {
    const days = Math.floor(seconds / DAY_SECONDS);
    const { hours, minutes, rest } = clockOf(seconds % DAY_SECONDS);
    return `${days ? `${days}天 ` : ''}${[hours, minutes, rest].join(':')}`;
  }

  /** The calendar days between the local dates of two times: 1 from 23:59 to 00:01. -1 when the new one is earlier. */
  dayDiff(oldTime: number, newTime: number): number {
    return this.dayDiff2(new Date(oldTime), new Date(newTime));
  }

  dayDiff2(date1: Date, date2: Date): number {
    const days = (dateNumber(date2) - dateNumber(date1)) / DAY_MS;
    if (days >= 0) return days;
    warnOfOrder();
    return -1;
  }

  /** The whole periods of 24 hours between two times. */
  timeDayDiff(oldTime: number, newTime: number): number | undefined {
    if (newTime >= oldTime) return Math.floor((newTime - oldTime) / DAY_MS);
    warnOfOrder();
    return undefined;
  }

  /** The rest of an interval that began at a time. */
  surplusTime(oldTime: number, interval: number): number {
    return interval - this.intervalNowTime(oldTime);
  }

  /** The time since `oldTime`. */
  intervalNowTime(oldTime: number | Date): number {
    return (Date.now() - Number(oldTime)) / 1000;
  }
}

function clockOf(seconds: number): { hours: number; minutes: number; rest: number } {
  return {
    hours: Math.floor(seconds / 3600),
    minutes: Math.floor((seconds % 3600) / 60),
    rest: Math.floor(seconds % 60),
  };
}

/** The local date as a time in UTC, where every day has the same length. */
function dateNumber(date: Date): number {
  return Date.UTC(date.getFullYear(), date.getMonth(), date.getDate());
}

function warnOfOrder(): void {
  console.log('时间大小存在问题');
}

const DAY_SECONDS = 86_400;
const DAY_MS = 1000 * DAY_SECONDS;
