/*
 * Signs a player in on vivo by one of two runtime calls, chosen by the platform version. Both
 * deliver a plain code or undefined, so `login` treats their results alike and passes a code on to
 * `ykLogin`.
 */
import type { Answers } from '#sdk';
import { attempt, callHost, required } from '../core/calls';
import { LOGIN_TIMEOUT_MS } from '../core/channel';
import { conf, page } from '../core/page';
import type { Fail, UserId } from '../types';
import { QuickGameChannel } from './quickGameChannel';

/** The channel "vivo": vivo's quick-game runtime. */
export class VivoChannel extends QuickGameChannel {
  constructor() {
    super('/api/vivo_login/index');
  }

  login(success: (userId: UserId) => void, fail: Fail): void {
    const version = attempt(() => page.qg?.getSystemInfoSync().platformVersionCode);
    console.log('platformVersionCode', version);
    // With one argument, as after a timeout, the same value is logged and passed on. With two,
    // such as "denied" and 200, the first is logged and `fail` gets the string "200".
    const giveUp = (error: unknown, errorCode: unknown = error) => {
      console.log('vivo login fail', JSON.stringify(error));
      fail(JSON.stringify(errorCode));
    };
    // Version 1053 asks for a token and 1052 for an authorization. An unreadable version becomes
    // NaN, which fails the comparison and so also leads to the authorization.
    callHost(Number(version) >= FIRST_VERSION_WITH_LOGIN ? askToken : askAuthorization, {
      success: (code) => {
        if (code) this.ykLogin(success, fail, { code, apk_id: conf().appId });
        else giveUp({ errMsg: 'no token' });
      },
      fail: giveUp,
      timeout: LOGIN_TIMEOUT_MS,
    });
  }
}

const FIRST_VERSION_WITH_LOGIN = 1053;

/**
 * A reply without a token still goes to `success`, as undefined, and `login` then turns it into a
 * failure.
 */
function askToken({ success, fail }: Answers<string | undefined>): void {
  required(page.qg)
    .login()
    .then((result) => success(result?.data?.token), fail);
}

/** Asks vivo for a login code. A failure has two values: a description and an error code. */
function askAuthorization({ success, fail }: Answers<string | undefined>): void {
  required(page.qg).authorize({ type: 'code', success: (result) => success(result?.code), fail });
}
