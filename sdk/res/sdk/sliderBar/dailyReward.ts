import { SdkCache } from '../../../core/cache';
import { SdkUtils } from '../../../core/utils';
import { isRecord, parse } from '../../../core/values';

/** The reward for a way back through the side bar: once a day. */
export const dailyReward = {
  key: 'SDK_Slider',
  /** What is stored, since it was read. */
  record: undefined as Received | undefined,

  get isOpen(): boolean {
    dailyReward.record ??= read();
    const { receive, time } = dailyReward.record;
    if (receive && SdkUtils.dateChange(time)) store({ receive: false, time });
    return !dailyReward.record.receive;
  },

  take(): void {
    store({ receive: true, time: Date.now() });
  },
};

interface Received {
  receive: boolean;
  time: number;
}

function read(): Received {
  const stored = parse<Received>(SdkCache.getItem(dailyReward.key, ''));
  if (isRecord(stored)) return stored;
  return store({ receive: false, time: 0 });
}

function store(record: Received): Received {
  dailyReward.record = record;
  SdkCache.setItem(dailyReward.key, JSON.stringify(record));
  return record;
}
