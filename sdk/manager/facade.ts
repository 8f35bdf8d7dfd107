import { SdkManager } from '../core/sdkManager';
import { adQueue } from './adQueue';
import { ads } from './ads';
import { compliance } from './compliance';
import { customAds } from './customAds';
import { hall } from './hall';
import { identity } from './identity';
import { log } from './log';
import { modes } from './modes';
import { moreGames } from './moreGames';
import { nativeAds } from './nativeAds';
import { onlineData } from './onlineData';
import { parameters } from './parameters';
import { reports } from './reports';
import { rewards } from './rewards';
import { services } from './services';
import { sharing } from './sharing';
import { shortcuts } from './shortcuts';
import { startUp } from './startUp';
import { utilities } from './utilities';

/** The members of the SDK, by subject. */
const members = {
  ...{ startUp, identity, modes, parameters, onlineData, log, services },
  ...{ ads, hall, reports, compliance, rewards, utilities },
  ...{ adQueue, nativeAds, customAds, moreGames, shortcuts, sharing },
};

export type Facade = AllOf<(typeof members)[keyof typeof members]>;

type AllOf<Parts> = (Parts extends unknown ? (part: Parts) => void : never) extends (all: infer All) => void
  ? All
  : never;

for (const part of Object.values(members)) {
  Object.defineProperties(SdkManager, Object.getOwnPropertyDescriptors(part)); // getters stay getters
}
