import { Box, Input, Label, Script } from '#engine';
import settings from '#settings';
import { setHeaders } from '../../core/headers';
import { NOWHERE, type ServerReply, send } from '../../core/http';
import { SdkManager } from '../../core/sdkManager';
import { isRecord, parse } from '../../core/values';
import { widgets } from '../../core/widgets';
import { coverStage, shrinkToStage } from '../cover';
import { checkIdCard } from './idCard';

/**
 * Asks who the player is, where the law wants games to know it, and has it checked by the maker's service. The form stays
 * until it is known. Name and number are neither stored nor logged.
 */
export class Verified extends Script<Box> {
  /** The form that is open. */
  static ins: Verified | null = null;
  /** Goes on with the start of the SDK. */
  static callback: () => void = nothing;

  onAwake(): void {
    if (!this.owner) return;
    Verified.ins = this;
    coverStage(this.owner);
    shrinkToStage(this.owner.getChild('panel', Box));
    this.button?.on('click', this, this.clickVerified);
    SdkManager.hideBanner();
    SdkManager.hideSpot();
    SdkManager.hideMoreGameBox();
    SdkManager.hideMoreGameSide();
  }

  onDestroy(): void {
    Verified.ins = null;
    Verified.callback = nothing;
  }

  clickVerified(): void {
    const [name, id] = ['nameEditBox', 'idEditBox'].map((box) => this.owner?.find(`panel/${box}`, Input)?.text ?? '');
    if (!name) SdkManager.showToast('名字不能为空');
    else if (checkIdCard(id)) void this.authenticationCheck(name, id);
    else SdkManager.showToast('请填写有效的身份证号码');
  }

  async authenticationCheck(realName: string, idNum: string): Promise<void> {
    this.setPending(true);
    const reply = await ask({ idNum, realName, uuid: SdkManager.getOpenIdUuid() });
    if (!this.owner) return; // a tester has skipped the form
    if (Number(reply?.code) === 200 && Number(reply?.data?.authenticationStatus ?? Number.NaN) === 0) {
      Verified.callback();
      this.owner.destroy();
      SdkManager.showToast('实名认证成功！');
    } else {
      this.setPending(false);
      SdkManager.showToast((Number(reply?.code) === 500 && reply?.msg) || '实名认证失败！');
    }
  }

  private setPending(isPending: boolean): void {
    this.button?.set({ touchable: !isPending });
    this.button?.find('text', Label)?.set({ text: isPending ? '认证中...' : '认证' });
  }

  private get button(): Box | null {
    return this.owner?.find('panel/btn', Box) ?? null;
  }
}

function nothing(): void {}

type Answer = ServerReply<{ authenticationStatus?: number | string }>;

/** Asks the maker's service. Nothing is sent over a line that others can read. */
async function ask(antiAddictionCheckBO: object): Promise<Answer | undefined> {
  const server = isSecureContext && !settings.logServer.startsWith('http:') ? settings.logServer : '';
  const address = `${server || NOWHERE}/app/antiAddiction/authenticationCheck`;
  const { ptName } = SdkManager.sdk;
  const { end, body } = await send('POST', address, {
    timeout: 10_000,
    body: JSON.stringify(antiAddictionCheckBO),
    prepare: (request) =>
      setHeaders(request, {
        'Content-type': 'application/json; charset=utf-8',
        channel: ptName === 'ios' ? 'appstore' : ptName,
        platform: `${SdkManager.getPlatform()}`,
        umid: SdkManager.getQGameId(),
      }),
  });
  if (end !== 'good') return undefined;
  SdkManager.logInfo('=== verifiedPre ', body);
  const reply = parse<Answer>(body);
  return isRecord(reply) ? reply : undefined;
}

widgets.realName = Verified;
