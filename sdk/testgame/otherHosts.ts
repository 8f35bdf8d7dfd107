import { Box } from '#engine';
import { SdkManager } from '../core/sdkManager';

/**
 * The test game's buttons for what only quick-game and mini-game hosts can do, by group. Widgets go into a row at the top
 * of `sheet`, and answers to `write`.
 */
export function otherHostButtons(
  sheet: Box,
  write: (line: string) => void,
): Record<string, Record<string, () => void>> {
  const answering = (name: string, call: () => unknown) => ({
    [name]: async () => write(`${name}：${await Promise.resolve(call()).catch((reason) => reason)}`),
  });
  const slot = (column: number) => sheet.add(new Box().set({ x: 270 + column * 125, y: 168 }));
  const [notices, shortcut, sideBar, recorder] = [0, 1, 2, 3].map(slot);
  SdkManager.setSliderBarConfig({
    gameIcon: 'sdkRes/sdk/heart.png',
    gameName: 'SDK 测试',
    rewardIcon: '',
    rewardNum: 100,
    callback: (multiple) => write(`侧边栏奖励 x${multiple}`),
  });
  SdkManager.showAge({ node: notices, size: { width: 70, height: 90 } });
  void SdkManager.showFastISBN(sheet);
  void SdkManager.fastAddShortcutBtn(shortcut);
  void SdkManager.showSliderBarBtn(sideBar, true);
  void SdkManager.addLuPingBtn({ node: recorder, vec: { x: -50, y: -50 } });
  return {
    宿主广告: {
      ...answering('模板插屏', () => SdkManager.showTemplateSpot()),
      ...answering('宿主原生', () => SdkManager.showNativeSpot()),
      模板横幅: () => SdkManager.sdk.showTemplateBanner('bottom'),
      收起插屏: () => SdkManager.hideSpot(),
      ...answering('盒子横幅', () => SdkManager.showMoreGameBanner(sheet)),
      ...answering('游戏门户', () => SdkManager.showMoreGameSpot()),
      ...answering('游戏抽屉', () => SdkManager.showMoreGameSide()),
      ...answering('更多游戏', () => SdkManager.showMoreGameBtn(sheet)),
    },
    宿主服务: {
      ...answering('添加桌面', () => SdkManager.installShortcut(true)),
      ...answering('添加收藏', () => SdkManager.installCommonUse()),
      ...answering('分享', () => SdkManager.shareAppMessage()),
      ...answering('复制', () => SdkManager.setClipboardData('你好').then(() => true)),
      结束录屏: () => SdkManager.stopLuPing(() => write('录屏结束')),
      分享录屏: () => SdkManager.shareLuPing((result) => write(`分享录屏：${result}`)),
      游戏圈: () => SdkManager.showForum(sheet.add(new Box().set({ x: 600, y: 20, width: 100, height: 100 }))),
      对话框: () => SdkManager.showModal({ title: '提示', content: '继续吗？', confirm: () => write('已确定') }),
      排行榜: () => SdkManager.setRankingData('score', 120),
      ...answering('玩家类型', () => SdkManager.getUserType()),
      清除数据: () => SdkManager.clearData(),
      退出: () => SdkManager.quitGame(),
    },
  };
}
