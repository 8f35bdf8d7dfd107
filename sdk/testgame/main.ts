import { Box, boot, clock, Label, Shape, stage } from '#engine';
import { SdkAD } from '../core/ad';
import { SdkManager } from '../core/sdkManager';
import { PlatformT, SpotKind, startSdk } from '../index';
import { openGift } from './gift';
import { otherHostButtons } from './otherHosts';

/**
 * The test game starts the SDK as the real ones do, has a button for each service, and lists what came back. Coins are only
 * paid for videos. What no game needs yet is called on `SdkManager`, the object behind `VessikSdk`.
 */
let coins = 0;
let level = 0;
const settings = { music: true, sound: true, vibrate: true };

const BUTTONS: Record<string, Record<string, () => void>> = {
  广告: {
    横幅: () => VessikSdk.showBanner(),
    收起横幅: () => SdkManager.hideBanner(),
    激励视频: () => VessikSdk.showVideoAd(pay),
    插屏: () => VessikSdk.showSpot(),
    暂停插屏: () => VessikSdk.showSpot(SpotKind.pause),
    结算插屏: () => VessikSdk.showSpot(SpotKind.result),
  },
  关卡: {
    开始: () => {
      level += 1;
      VessikSdk.onGameStart('level', level);
      write(`第 ${level} 关开始`);
    },
    胜利: () => VessikSdk.onGameSuccess(),
    失败: () => VessikSdk.onGameFail(),
    礼物: () => void openGift(),
  },
  大厅: {
    音乐: () => flip('music'),
    音效: () => flip('sound'),
    振动: () => flip('vibrate'),
    短振动: () => VessikSdk.vibrateShort(),
    读取设置: () => void PlatformT.geth5Data(takeSettings),
    返回大厅: () => SdkManager.h5back(),
  },
  界面: {
    提示: () => VessikSdk.showToast('你好！'),
    隐私政策: () => SdkManager.AddPricyView(0),
    用户协议: () => SdkManager.AddPricyView(1),
    九宫格宝箱: () => void SdkManager.showAdGridChest(PRIZES, ({ name, num }) => write(`开出 ${name} x${num}`)),
    倍数转盘: () => void SdkManager.showEndDuobei(openSheet(), WHEEL),
    视频勾选框: showCheckBox,
    原生插屏: () => void showNativeSpot(),
    其他宿主: showOtherHosts,
  },
};

const PRIZES = Array.from({ length: 9 }, (_, i) => ({
  name: '金币',
  num: (i + 1) * 10,
  icon: 'sdkRes/sdk/videoAd.png',
  probability: 9 - i,
  video: i > 5,
}));

const WHEEL = {
  centerPos: { centerX: 0, centerY: 0 },
  coinNum: 150,
  onDuobeilingquComplete: (multiplier: number) => write(`领取 ${multiplier} 倍`),
  onPutonglingquComplete: () => write('普通领取'),
};

const state = new Label().set({ name: 'state', size: 26, color: 0x3a2f5b, x: 36, y: 132, lineSpacing: 8 });
const diary = new Label().set({ name: 'diary', size: 24, color: 0x7a7196, x: 36, lineSpacing: 8 });
const lines: string[] = [];

await boot({ width: 720, background: 0xf3f1fb });
stage.add(state);
stage.add(diary);
await startSdk();
addButtons(stage, BUTTONS, 304);
clock.every(250, stage, showState);
write(`SDK 已就绪：${SdkManager.getPtName()}`);
void SdkManager.started.then(() => write('SDK 启动完成'));
PlatformT.readHallSettings(takeSettings, { ...settings });

function pay(): void {
  coins += 100;
  write('获得 100 金币');
}

function flip(name: keyof typeof settings): void {
  settings[name] = !settings[name];
  PlatformT.updateH5Data(settings.music, settings.sound, settings.vibrate);
}

function takeSettings(told?: Partial<typeof settings>): void {
  if (told) Object.assign(settings, told);
  write(told ? '大厅设置已读取' : '没有新的大厅设置');
}

function showState(): void {
  const { onlineData, strengthenMode, costTime, isProtocol } = SdkManager;
  const on = (isOn: boolean) => (isOn ? '开' : '关');
  state.text = [
    `宿主 ${SdkManager.getPtName()}    插件 ${on(SdkManager.h5RuntimeLoaded)}    启动 ${costTime.total} ms`,
    `在线参数 ${onlineData ? '已应用' : '无'}    审核 ${on(SdkManager.isShenhe())}    加强 ${strengthenMode}    隐私 ${isProtocol}`,
    `音乐 ${on(settings.music)}    音效 ${on(settings.sound)}    振动 ${on(settings.vibrate)}`,
    `关卡 ${level}    金币 ${coins}`,
  ].join('\n');
}

function write(line: string): void {
  lines.push(`${new Date().toTimeString().slice(0, 8)}  ${line}`);
  diary.text = lines.slice(-Math.max(1, Math.floor((stage.height - diary.y) / 38))).join('\n');
}

/** Opens a second page, with what only the quick-game and mini-game hosts can do. */
function showOtherHosts(): void {
  const sheet = stage.add(new Box().set({ name: 'otherHosts', width: stage.width, height: stage.height }));
  sheet.add(new Shape().set({ width: stage.width, height: stage.height, color: 0xf3f1fb }));
  const top = diary.y;
  const close = () => {
    sheet.destroy();
    diary.y = top;
  };
  addButton('返回', 36, 132, close, sheet);
  addButtons(sheet, otherHostButtons(sheet, write), 230);
  stage.add(diary);
}

function addButtons(parent: Box, groups: typeof BUTTONS, top: number): void {
  let y = top;
  for (const [title, buttons] of Object.entries(groups)) {
    parent.add(new Label().set({ text: title, size: 28, bold: true, color: 0x3a2f5b, x: 36, y }));
    y += 42;
    Object.entries(buttons).forEach(([text, action], i) => {
      addButton(text, 36 + (i % 4) * 165, y + Math.floor(i / 4) * 84, action, parent);
    });
    y += Math.ceil(Object.keys(buttons).length / 4) * 84 + 12;
  }
  diary.y = y + 12;
}

/** A dark ground for widgets that belong on a game's own screens; a tap beside them closes it. */
function openSheet(): Box {
  const sheet = new Box().set({ fillParent: true });
  sheet.add(new Shape().set({ fillParent: true, color: 0x1d1733, alpha: 0.8 }));
  sheet.on('click', sheet, ({ target }) => target.parent === sheet && target instanceof Shape && sheet.destroy());
  return stage.add(sheet);
}

function showCheckBox(): void {
  const sheet = openSheet();
  const video = addButton('视频领取', 190, 800, () => VessikSdk.showVideoAd(pay), sheet);
  const plain = addButton('普通领取', 377, 800, () => write('普通领取'), sheet);
  void SdkManager.showAdReceiveCheckBox(sheet, video, plain, '', { x: 220, y: 700 }, { x: 240, y: 790 });
}

/** Shows a native interstitial with pictures of the SDK in place of those that a host would send. */
async function showNativeSpot(): Promise<void> {
  (await SdkAD.Native?.getSpot())?.init({
    title: '幸运宝箱',
    desc: '每天都有新惊喜',
    imgUrlList: [],
    iconUrlList: ['sdkRes/sdk/shortcut.png'],
    advertId: 'test',
    touchCallBack: () => write('点击了原生广告'),
    closeCallBack: () => {},
  });
}

function addButton(text: string, x: number, y: number, action: () => void, parent: Box = stage): Box {
  const button = new Box().set({ name: text, x, y, width: 153, height: 72 });
  button.add(new Shape().set({ width: 153, height: 72, corner: 20, color: 0x6a5cff }));
  button.add(new Label().set({ text, size: 27, bold: true, color: 0xffffff, centerX: 0, centerY: 0 }));
  button.on('down', button, () => (button.alpha = 0.6));
  button.on('up', button, () => (button.alpha = 1));
  button.on('out', button, () => (button.alpha = 1));
  button.on('click', button, action);
  return parent.add(button);
}
