import { SdkConfig } from '../../core/config';
import { SdkManager } from '../../core/sdkManager';
import { SdkUser } from '../../core/user';

/** Everything that the SDK knows, as text: who the player is, how ads are paced, how long the start took, parameters. */
export function describeAll(onlineData: object): string {
  const { sdkInit, sdkCost, total } = SdkManager.costTime;
  const extraData = SdkManager.getExtraData();
  const lines = [
    `umid : ${SdkManager.getQGameId()}`,
    `uuid : ${SdkManager.getOpenIdUuid()}`,
    `openid : ${SdkManager.getOpenid()}`,
    `usertype : ${SdkUser.getUserType()}`,
    `生效的插屏 : ${SdkConfig.getApplingSpotConfig()}`,
    `启动到SDK初始化: ${sdkInit}`,
    `SDK初始化耗时: ${sdkCost}`,
    `启动到SDK初始化完成: ${total}`,
    parseData(onlineData),
  ];
  return lines.join('\n') + (extraData ? `extraData :{ \n${parseData(extraData, TAB)}}\n` : '');
}

const TAB = '    ';

/** A record or a list as an indented tree. Elements of a list have no key, unless they are records or lists. */
export function parseData(data: object, tab = ''): string {
  let text = '';
  for (const [key, value] of Object.entries(data)) {
    if (typeof value !== 'object' || value === null) {
      text += Array.isArray(data) ? `${tab}${value}\n` : `${tab}${key} : ${value}\n`;
      continue;
    }
    const [open, close] = Array.isArray(value) ? '[]' : '{}';
    const inner = parseData(value, tab + TAB);
    text += `${tab}${key} : ${open}${inner && `\n${inner}${tab}`}${close}\n`;
  }
  return text;
}
