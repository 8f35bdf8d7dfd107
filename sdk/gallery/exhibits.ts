/*
 * Holds the catalogue of the gallery: for each name a title, the settings it needs and a function
 * that puts the view on the stage. The gallery's page looks an entry up by its name, starts the
 * SDK, copies `parameters` onto `SdkManager` and only then calls `show`. The helpers at the end
 * place things relative to the middle of the stage, so that an exhibit fits any width. Callbacks
 * mostly answer with a toast, which makes the outcome visible to people and to the browser tests.
 */
import { Box, Picture, stage } from '#engine';
import { SdkNativeAD } from '../core/nativeAd';
import { SdkManager } from '../core/sdkManager';
import { createWidget } from '../core/widgets';
import { FastDelayDisplay } from '../fastModule/script/FastDelayDisplay';
import { FastLinkAdReceiveCheckBox } from '../fastModule/script/FastLinkAdReceiveCheckBox';
import { fast_videoAd_icon } from '../fastModule/script/fast_videoAd_icon';
import { FastCheckBox } from '../fastModule/script/fastCheckBox';
import type { Facade } from '../manager/facade';
import type { Prize } from '../manager/rewards';
import { endWheel } from '../res/sdk/endWheel';

export interface Exhibit {
  title: string;
  /** The online parameters. A page without a host has everything on. */
  parameters?: Partial<Facade>;
  /** Whether the page behaves as in the hall's web view. */
  inHall?: boolean;
  /**
   * Runs after the stage and the SDK are ready. The page awaits the result, so a promise may be
   * returned.
   */
  show(): unknown;
}

/**
 * Shared by several entries. Spread it to change a value, as `swap` does, rather than writing to
 * it.
 */
const ticked = { showBox: true, checkCount: 1, changeBtnCount: 0, adMarkType: -1 };

/**
 * The keys are the names in the page's `show` query. `GAME_ICONS` and `payments` are declared
 * further down, so an entry may read them only inside `show`; reading them while this object is
 * built would throw.
 */
export const exhibits: Record<string, Exhibit> = {
  return: {
    title: '返回大厅',
    inHall: true,
    show: () => SdkManager.showH5ReturnBtn(middle()),
  },
  wheel: {
    title: '倍数转盘',
    inHall: true,
    parameters: { adReceiveCheckBox: ticked },
    // The browser test multiplies the same 120 by the rate it reads, so both have to change
    // together.
    show: () => SdkManager.showEndDuobei(middle(), { coinNum: 120, pos: { x: -158, y: -150 }, ...payments }),
  },
  ownWheel: {
    title: '游戏布局里的转盘',
    inHall: true,
    async show() {
      // Here the wheel is created straight from its layout, as a game's own layout would contain
      // it, and its script gets the amount and callbacks afterwards. If the script isn't found,
      // they land in a throwaway object and the wheel stays without them.
      const wheel = await add('sdkPref/sdk/endWheel.json', -158, -150);
      Object.assign(wheel.getScript(endWheel) ?? {}, { coinNum: 300, ...payments });
    },
  },
  bar: {
    title: '倍数条',
    parameters: { adReceiveCheckBox: ticked },
    show: () => SdkManager.showEndDuobei(middle(), { pos: { x: -147, y: -150 }, ...payments }, 1),
  },
  checkBox: {
    title: '勾选框',
    parameters: { adReceiveCheckBox: { ...ticked, adMarkType: 1 } },
    async show() {
      const [video, plain] = buttons('text_lingqu', 'text_putonglingqu');
      await SdkManager.showAdReceiveCheckBox(middle(), video, plain, '', { x: -136, y: -60 }, { x: -170, y: 40 });
    },
  },
  fastCheckBox: {
    title: '带按钮的勾选框',
    parameters: { adReceiveCheckBox: ticked },
    async show() {
      const widget = await add('sdkPref/fastModule/fastCheckBox.json', -150, -60);
      // Returns a function, so that the toast waits for the click instead of appearing during
      // `init`.
      const say = (words: string) => () => SdkManager.showToast(words);
      widget.getScript(FastCheckBox)?.init(say('看视频'), say('不看视频'));
    },
  },
  swap: {
    title: '按钮换位',
    parameters: { adReceiveCheckBox: { ...ticked, changeBtnCount: 1 } },
    show() {
      const [video, plain] = buttons('text_lingqu', 'text_putonglingqu');
      // The inner call runs first: `cir_2` goes to 0, -40 from the middle, and `cir_1` becomes its
      // child at 17, 17.
      const tick = picture('sdkRes/sdk/cir_1.png', 17, 17, picture('sdkRes/sdk/cir_2.png', 0, -40));
      const showBoth = () => {};
      FastLinkAdReceiveCheckBox.ins.showCheckBox(null, video, plain, tick, null, null, showBoth);
    },
  },
  chests: {
    title: '九宫格宝箱',
    async show() {
      await SdkManager.showAdGridChest(prizes(), ({ name, num }) => SdkManager.showToast(`${name} x${num}`));
      // Appears only once the promise of the chest view has resolved, so it also shows that
      // awaiting the view works.
      SdkManager.showToast('关闭');
    },
  },
  sideBar: {
    title: '侧边栏引导',
    show: () => showSideBar('tt', { canJumpSliderBar: () => true }),
  },
  sideBarReward: {
    title: '侧边栏奖励',
    show: () => showSideBar('kuaishou', { isSliderBarLaunch: () => true }),
  },
  sideBarPlain: {
    title: '侧边栏（无奖励）',
    parameters: { sliderBarHasReward: false },
    show: () => showSideBar('tt', {}),
  },
  sideBarLong: {
    title: '侧边栏（长说明）',
    show: () => showSideBar('bilibili', { isSliderBarLaunch: () => true }),
  },
  sideBarButton: {
    title: '侧边栏按钮',
    parameters: { isTestMode: 1 },
    show: () => SdkManager.showSliderBarBtn(middle(), true),
  },
  clearData: {
    title: '清除数据按钮',
    show: () => SdkManager.addClearDataBtn(middle()),
  },
  moreGames: {
    title: '更多游戏',
    async show() {
      // Ten games share four icons by the remainder: id 5 gives 5 % 4 = 1, the second icon.
      const dataPlay = Array.from({ length: 10 }, (_, id) => ({ id, uri: `sdkRes/sdk/${GAME_ICONS[id % 4]}.png` }));
      SdkManager.Recom?.init({ recommendGameData: { dataPlay }, crossSwitch: { mainSwitch: 1 } });
      await SdkManager.Recom?.showMoreGameIcon(stage.add(new Box().set({ x: 30, y: 140 })));
      await SdkManager.sdk.showMoreGameBox();
    },
  },
  nativeAd: {
    title: '原生插屏',
    async show() {
      const spot = await SdkNativeAD.getSpot();
      const data = { title: '泡泡跑酷', desc: '收集同色泡泡，一路冲上楼梯！', clickBtnTxt: '点击查看', advertId: '' };
      const calls = { touchCallBack: () => SdkManager.showToast('广告'), closeCallBack() {} };
      spot?.init({ ...data, ...calls, imgUrlList: [], iconUrlList: ['sdkRes/sdk/chest/open.png'] });
    },
  },
  shortcut: {
    title: '添加桌面',
    show: () => SdkManager.addInstallShortcut({ node: middle() }),
  },
  recorder: {
    title: '录屏',
    parameters: { isTt: true },
    async show() {
      await SdkManager.addLuPingBtn({ node: middle(), vec: { x: -110 }, isWhite: true });
      await SdkManager.addLuPingBtn({ node: middle(), vec: { x: 10 } });
    },
  },
  consent: {
    title: '隐私授权',
    parameters: { isProtocol: 0 },
    show() {
      // Storage outlives a reload. Without this, an entry left under the key by an earlier visit
      // would still be there when the panel is asked for.
      localStorage.removeItem('Tamber_needShowOk');
      return SdkManager.showYinsixieyi(() => SdkManager.showToast('继续启动'));
    },
  },
  privacy: { title: '隐私政策', show: () => SdkManager.AddPricyView(0) },
  agreement: { title: '用户协议', parameters: { protocoltype: 3 }, show: () => SdkManager.AddPricyView(1) },
  documents: {
    title: '协议按钮',
    async show() {
      // Type 0 lands at x -60 and type 1 at 60, evenly around the middle.
      for (const type of [0, 1]) SdkManager.showUserAgreementSp({ node: middle(), vec: { x: type * 120 - 60 } }, type);
      await add('sdkPref/privacy/xyBtn.json', -32, 80);
    },
  },
  realName: {
    title: '实名认证',
    // Hangs on the SDK's root instead of a box in the middle, so 0, 0 is counted from that root.
    show: () => add('sdkPref/privacy/verifiedPre.json', 0, 0, SdkManager.sdkRoot),
  },
  notice: { title: '健康游戏忠告', show: () => SdkManager.showFastISBN(stage) },
  age: {
    title: '适龄提示',
    parameters: { ageAppropriate: 2 },
    show: () => add('sdkPref/privacy/ageBtn.json', -36, -46),
  },
  delay: {
    title: '延迟出现的按钮',
    // Only the second button is delayed; the first stays as it is, for comparison.
    show: () => new FastDelayDisplay(buttons('text_lingqu', 'text_putonglingqu')[1]),
  },
  lateMark: {
    title: '延迟出现的视频标记',
    parameters: { videoMark_delay_time: 1500, videoMark_alpha: 200 },
    show() {
      const button = picture('sdkRes/sdk/endWheel/btn_duobeilingqu.png', 0, 0);
      // The script sits on the mark, not on the button below it, so only the mark changes its
      // alpha: to 200 / 255, about 0.78.
      picture('sdkRes/sdk/endWheel/video.png', 46, 49, button).addScript(fast_videoAd_icon);
    },
  },
  chance: {
    title: '概率视频按钮',
    inHall: true,
    parameters: { adProbabilisticBtn: { probability: 2, count: 1000, time: [0, 23] } },
    show() {
      const button = picture('sdkRes/sdk/Shortcut/btn_ok.png', 0, 0);
      SdkManager.createAdProbabilisticBtn('gallery', button);
      button.on('click', button, async () => {
        SdkManager.showToast((await SdkManager.getAdProbabilisticBtnShowVideoState('gallery')) ? '有视频' : '没有视频');
        // A tag wins only once until it is reset. Resetting after each answer lets every click
        // draw again, and the count of 1000 leaves room for many wins.
        SdkManager.resetAdProbabilisticBtn('gallery');
      });
    },
  },
  developerMenu: {
    title: '开发者菜单',
    inHall: true,
    parameters: { isLog: 1 },
    show: () => SdkManager.showToast('连点左上角六次'),
  },
  log: { title: '日志面板', inHall: true, show: () => SdkManager.initSdkDebug2() },
};

const GAME_ICONS = ['heart', 'Shortcut/gold', 'Shortcut/punct', 'chest/closed'];

/**
 * Given to the wheel and the bar alike. The browser test reads the rate from the toast, so the
 * form `x3` matters.
 */
const payments = {
  onDuobeilingquComplete: (rate: number) => SdkManager.showToast(`x${rate}`),
  onPutonglingquComplete: () => SdkManager.showToast('x1'),
};

/** The hosts' adapters aren't in the page: `answers` are what theirs would say. */
function showSideBar(ptName: string, answers: Partial<Facade['sdk']>): Promise<void> {
  // Overwrites members of the live SDK object, and nothing puts them back. That suits a page which
  // shows one exhibit per load.
  Object.assign(SdkManager.sdk, { ptName, ...answers });
  SdkManager.isBilibili = ptName === 'bilibili';
  // Removed before the configuration and the page that follow, so that no entry of an earlier
  // visit is left under this key.
  localStorage.removeItem('$sdk$_def');
  SdkManager.setSliderBarConfig({
    gameIcon: 'sdkRes/sdk/heart.png',
    gameName: '泡泡跑酷',
    rewardIcon: '',
    rewardNum: 200,
    callback: (multiple) => SdkManager.showToast(`x${multiple}`),
  });
  return SdkManager.showSliderBarPage();
}

function prizes(): Prize[] {
  const [coin, star, heart] = ['Shortcut/gold', 'Shortcut/punct', 'heart'].map((name) => `sdkRes/sdk/${name}.png`);
  // The tuple type keeps each position apart; without it, TypeScript would infer arrays of `string
  // | number`, and the fields below wouldn't fit `Prize`.
  const list: [string, string, number, number][] = [
    ['金币', coin, 50, 30],
    ['金币', coin, 100, 20],
    ['金币', coin, 200, 10],
    ['星星', star, 1, 30],
    ['星星', star, 3, 15],
    ['星星', star, 5, 5],
    ['体力', heart, 5, 30],
    ['体力', heart, 10, 15],
    ['体力', heart, 30, 5],
  ];
  // Only the third entry, 200 coins, is marked for a video.
  return list.map(([name, icon, num, probability], i) => ({ name, icon, num, probability, video: i === 2 }));
}

/**
 * Each call adds another empty box to the stage. Things that belong together should share one, as
 * in `buttons`.
 */
function middle(): Box {
  return stage.add(new Box().set({ x: stage.width / 2, y: stage.height / 2 }));
}

/**
 * The default parent is made before the layout has loaded, so its box is on the stage while the
 * widget is still on its way.
 */
async function add(prefab: string, x: number, y: number, parent = middle()): Promise<Box> {
  return parent.add(((await createWidget(prefab)) as Box).set({ x, y }));
}

/** Two buttons of a result screen, beside each other. */
function buttons(...pictures: string[]): Picture[] {
  const parent = middle();
  // The first picture gets x -100 and the second 100. A third would go to 300, off balance.
  return pictures.map((name, i) => picture(`sdkRes/sdk/endWheel/${name}.png`, i * 200 - 100, 40, parent));
}

/**
 * With the anchor at one half, x and y mean the picture's centre, whatever its size.
 */
function picture(path: string, x: number, y: number, parent = middle()): Picture {
  return parent.add(new Picture().set({ picture: path, anchorX: 0.5, anchorY: 0.5, x, y }));
}
