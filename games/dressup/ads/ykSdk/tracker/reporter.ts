import { isRecord, isSecure } from '#sdk/plain';
import { attempt, callHost } from '../core/calls';
import type { WxRuntime } from '../core/runtimes';
import { type Fields, REQUEST_TIMEOUT_MS } from '../core/services';
import { PostQueue } from './postQueue';

/** Posts the tracker's reports, keeps the server's answer, and repeats the last report if the server asks for that. */
export class Reporter {
  readonly queue = new PostQueue();
  /** The fields with the session key, the openid and the avatar token. */
  readonly headers = { se: '', op: '', img: '' };
  /** The number of reports since the last show. Before the first report or show, the server gets an empty text. */
  sentCount: number | '' = '';

  private repeatTimer?: ReturnType<typeof setTimeout>;

  /** `stamp` gives the fields that say when, and in which state of the game, a report is made. */
  constructor(
    private readonly wx: WxRuntime,
    private readonly url: string,
    private readonly stamp: () => Fields,
  ) {}

  send(report: Fields): void {
    const stamped = { ...report, ...this.stamp() };
    this.queue.push((finish) => this.post(stamped, finish));
  }

  /** Sends the last report again, without waiting in the queue. */
  private repeat(report: Fields): void {
    this.post({ ...report, ...this.stamp() });
  }

  private post(report: Fields, finish = () => {}): void {
    const previous = this.storedAnswer();
    const data = 'openid' in previous ? { ...report, ...previous } : report;
    if (!data.cd || !this.url || !isSecure(this.url)) {
      finish();
      return;
    }
    this.sentCount = Number(this.sentCount) + 1;
    this.request(data, (answer) => {
      if (answer) attempt(() => this.wx.setStorageSync(ANSWER_KEY, answer));
      const period = periodOf(answer) || periodOf(previous);
      if (answer || period) clearTimeout(this.repeatTimer);
      if (period) this.repeatTimer = setTimeout(() => this.repeat(data), period);
      finish();
    });
  }

  /** Calls back with the server's answer, or without one on a failure. The runtime takes an error page for a success. */
  private request(data: Fields, done: (answer?: Fields) => void): void {
    const options = { url: this.url, method: 'POST' as const, header: { ...this.headers }, data };
    callHost<{ statusCode?: number; data?: unknown } | undefined>(
      (answers) => this.wx.request({ ...options, ...answers }),
      {
        success: ({ statusCode = 200, data: body } = {}) => done(statusCode < 400 && isRecord(body) ? body : undefined),
        fail: () => done(),
        timeout: REQUEST_TIMEOUT_MS,
      },
    );
  }

  /** The own members of the server's last answer. */
  private storedAnswer(): Fields {
    const stored = attempt(() => this.wx.getStorageSync(ANSWER_KEY));
    return Object.fromEntries(Object.entries(isRecord(stored) ? stored : {}).filter(([name]) => name !== '__proto__'));
  }
}

const ANSWER_KEY = 'tjxx';

/** The longest delay of `setTimeout`, which would call back at once after a longer one. */
const LONGEST_REPEAT_AFTER_MS = 2 ** 31 - 1;

/** The time after an answer at which the server wants the report again, in ms; 0 for never. */
function periodOf(answer: Fields | undefined): number {
  const seconds = Number.parseInt(String(answer?.rtime), 10);
  return seconds > 0 ? Math.min(seconds * 1000, LONGEST_REPEAT_AFTER_MS) : 0;
}
