/*
 * Chooses the class that serves as the page's SDK by `conf().channel`. The configuration is read
 * during the call, so the page must have set it before. A missing or unknown channel, or no `conf`
 * at all, ends in `DefaultChannel` instead of an error.
 */
import { DefaultChannel } from './channels/defaultChannel';
import { OppoChannel } from './channels/oppoChannel';
import { QqChannel } from './channels/qqChannel';
import { TtChannel } from './channels/ttChannel';
import { VivoChannel } from './channels/vivoChannel';
import { WxChannel } from './channels/wxChannel';
import { conf } from './core/page';
import type { PublisherSdk } from './types';

/** Builds the object for the configured channel. */
export function createSdk(): PublisherSdk {
  switch (conf().channel) {
    case 'wx': {
      const tjconf = { app_key: conf().appId, getLocation: false };
      return new WxChannel(tjconf);
    }
    case 'oppo':
      return new OppoChannel();
    case 'vivo':
      return new VivoChannel();
    case 'tt':
      return new TtChannel();
    case 'qq':
      return new QqChannel();
    default:
      return new DefaultChannel();
  }
}
