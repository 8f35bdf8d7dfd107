/*
 * Signs a player in through the quick-game runtime and reports which game sent them. `login` gets
 * a token from the runtime and passes it to the inherited `ykLogin`, which trades it for the
 * user's id. `init` keeps an id and sends the source report at once, so the id has to be known by
 * then.
 */
import { callHost, launchOptionsOf, required } from '../core/calls';
import { LOGIN_TIMEOUT_MS } from '../core/channel';
import { conf, page } from '../core/page';
import { addressOn, postReport } from '../core/post';
import type { QuickGameLogin } from '../core/runtimes';
import type { Fail, UserId } from '../types';
import { QuickGameChannel } from './quickGameChannel';

/** The channel "oppo": OPPO's quick-game runtime. */
export class OppoChannel extends QuickGameChannel {
  userId: UserId | null = null;

  constructor() {
    super('/api/oppo_login/index');
  }

  init(user_id: UserId | null): void {
    this.userId = user_id ?? null;
    this.sendAppFrom();
  }

  isExportValid(): boolean {
    return true;
  }

  isFromLink(): boolean {
    return false;
  }

  login(success: (userId: UserId) => void, fail: Fail): void {
    const giveUp = () => fail('oppo登陆失败');
    callHost<QuickGameLogin>((answers) => void required(page.qg).login(answers), {
      success: (result) => {
        // A token counts only together with code 0: code 0 with token "abc" gives "abc", while
        // code 1 gives false and ends in `giveUp`.
        const token = result?.code === 0 && result.data?.token;
        if (token) this.ykLogin(success, fail, { code: token, apk_id: conf().appId });
        else giveUp();
      },
      fail: giveUp,
      timeout: LOGIN_TIMEOUT_MS,
    });
  }

  /** Sends the source report, only for a player who came by another game's `navigate2Mini`. */
  private sendAppFrom(): void {
    if (this.userId === null) {
      console.error('userId is null');
      return;
    }
    const referrer = launchOptionsOf(page.qg)?.referrerInfo;
    // `from` is the app id that `navigate2Mini` of the base class adds to `extraData`, so an
    // ordinary launch stops here.
    if (!referrer?.extraData?.from) return;
    const fields = {
      from_id: referrer.extraData.from,
      oppo_id: conf().appId,
      user_id: this.userId,
      from_path: referrer.extraData.path || '0',
      from_page: referrer.package || '0',
    };
    postReport('oppo_in', { url: addressOn(this.adUrl, 'oppo_in/index'), fields });
  }
}
