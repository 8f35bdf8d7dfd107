import type { Kuaishou, Qq, QuickGame, Toutiao, WeChat } from '#sdk';
import { LOGIN_CODE, type RuntimeHost } from './choice';
import type { Session } from './session';

/**
 * The globals that each host puts on a page. A runtime has the functions that the SDK's adapters, the runner's adapters and
 * the dress-up game's publisher layer call, and no others.
 */
export const PROFILES: Record<RuntimeHost, (session: Session) => Profile> = {
  oppo: (session) => ({
    globals: { qg: { ...session.expose('qg', oppo(session)), getProvider: () => 'OPPO' }, __canvas: canvas(session) },
  }),
  vivo: (session) => ({
    globals: { qg: session.expose('qg', vivo(session)), __canvas: canvas(session) },
    userAgent: 'VVGame',
  }),
  huawei: (session) => ({ globals: { qg: session.expose('qg', huawei(session)), hbs: {} } }),
  tt: (session) => ({ globals: { tt: session.expose('tt', toutiao(session)) } }),
  kuaishou: (session) => ({ globals: { ks: session.expose('ks', kuaishou(session)) } }),
  qq: (session) => ({ globals: { qq: session.expose('qq', qq(session)) } }),
  wx: (session) => ({ globals: { wx: session.expose('wx', weChat(session)) }, userAgent: 'MicroMessenger MiniGame' }),
};

export interface Profile {
  globals: Record<string, object>;
  /** The text that the host adds to the user agent. */
  userAgent?: string;
}

/** Every function of a runtime's description, and maybe more. */
type Whole<Runtime> = Record<keyof Runtime, unknown> & Record<string, unknown>;

function common(session: Session) {
  return {
    createBannerAd: session.maker('banner'),
    createInterstitialAd: session.maker('interstitial'),
    createRewardedVideoAd: session.maker('video'),
    getSystemInfoSync: () => systemInfo(session),
    getLaunchOptionsSync: () => session.launch,
    onShow: session.on('show'),
    vibrateShort: session.call(),
    vibrateLong: session.call(),
    showToast: session.call(({ title, message }: Record<string, string>) => session.toast(title ?? message)),
  };
}

function systemInfo({ device: { width, height }, choice }: Session) {
  return {
    ...{ screenWidth: width, screenHeight: height, windowWidth: width, windowHeight: height, pixelRatio: 2 },
    ...{ brand: 'hall', model: 'stand-in', system: 'Android 11', platform: 'android', language: 'zh_CN' },
    ...{ appName: choice.host, version: '13.0.0', SDKVersion: '3.0.0', platformVersionCode: 1100 },
  };
}

function setClipboardData(session: Session) {
  return session.call(({ data, text }: Record<string, string>) => {
    session.clipboard = data ?? text;
  });
}

function add(session: Session, entry: 'shortcut' | 'commonUse') {
  return session.call(() => {
    session.added.add(entry);
    session.toast(entry === 'shortcut' ? '已添加到桌面' : '已设为常用');
    return { isFavorited: true };
  });
}

function exit(session: Session) {
  return session.call(() => session.device.leave());
}

/** Stands for something that takes the player out of the game. */
function notice(session: Session, text: string) {
  return session.call(() => session.toast(text));
}

// Quick games

function quickGame(session: Session) {
  return {
    ...common(session),
    createNativeAd: session.maker('native'),
    exitApplication: exit(session),
    setClipboardData: setClipboardData(session),
    installShortcut: add(session, 'shortcut'),
    hasShortcutInstalled: session.call(() => session.added.has('shortcut')),
  } satisfies Partial<Whole<QuickGame>>;
}

function oppoAndVivo(session: Session) {
  const files = new Set<string>();
  const withFile = (use: (path: string) => unknown) =>
    session.call(({ path, filePath = path }: Record<string, string>) => {
      if (!use(filePath)) throw { errMsg: 'no such file' };
      return { savedFilePath: filePath };
    });
  const fileSystem = {
    access: withFile((path) => files.has(path)),
    removeSavedFile: withFile((path) => files.delete(path)),
    saveFile: withFile((path) => files.add(path)),
  };
  return {
    ...quickGame(session),
    createCustomAd: session.maker('template'),
    getEnterOptionsSync: () => session.launch,
    getFileSystemManager: () => fileSystem,
    env: { USER_DATA_PATH: 'user/' },
    navigateToMiniGame: notice(session, '打开另一个游戏'),
    login: session.call(() => ({ code: 0, data: { token: LOGIN_CODE } })),
  };
}

function oppo(session: Session) {
  return {
    ...oppoAndVivo(session),
    createGameBannerAd: session.maker('box'),
    createGamePortalAd: session.maker('portal'),
    createGameDrawerAd: session.maker('icon'),
    getNetworkType: session.call(() => ({ networkType: 'wifi' })),
    reportMonitor: () => {},
  };
}

function vivo(session: Session) {
  return {
    ...oppoAndVivo(session),
    createBoxBannerAd: session.maker('box'),
    createBoxPortalAd: session.maker('icon'),
    getNetworkType: session.call(() => ({ type: 'wifi' })),
    authorize: session.call(() => ({ code: LOGIN_CODE })),
  };
}

function huawei(session: Session) {
  const showModal = async ({ title, content, showCancel, confirmText, cancelText }: Record<string, string>) => {
    const label = await session.dialog(`${title}\n${content}`, showCancel ? [cancelText, confirmText] : [confirmText]);
    return { confirm: label === confirmText, cancel: label !== confirmText };
  };
  return {
    ...quickGame(session),
    gameLoginWithReal: session.call(() => ({ ts: Date.now() })),
    showModal: session.call(showModal),
  };
}

function canvas(session: Session) {
  const { width, height } = session.device;
  return { width: width * 2, height: height * 2, toTempFilePath: session.call(() => ({ tempFilePath: 'temp/shot' })) };
}

// Mini games

function toutiao(session: Session): Whole<Toutiao> {
  const recorder = createRecorder(session);
  const openSideBar = async () => {
    await session.dialog('侧边栏', ['回到游戏']);
    session.emit('show', { scene: '021036' });
  };
  const share = ({ extra }: { extra?: { videoPath: string } }) => {
    if (extra?.videoPath.includes('short')) throw { errMsg: 'shareAppMessage:fail video file is too short' };
    session.toast(extra ? '已分享录屏' : '已分享');
  };
  const showMoreGames = () => {
    session.toast('打开另一个游戏');
    session.emit('navigate', { errCode: 0 });
    session.emit('moreGamesClose');
  };
  return {
    ...common(session),
    getGameRecorderManager: () => recorder,
    login: session.call(() => ({ code: LOGIN_CODE, anonymousCode: 'anonymous' })),
    getNetworkType: session.call(() => ({ networkType: 'wifi' })),
    setClipboardData: setClipboardData(session),
    addShortcut: add(session, 'shortcut'),
    checkShortcut: session.call(() => ({ status: { exist: session.added.has('shortcut'), needUpdate: false } })),
    showFavoriteGuide: add(session, 'commonUse'),
    onFavoriteStateChange: session.on('favorite'),
    showMoreGamesModal: session.call(showMoreGames),
    onMoreGamesModalClose: session.on('moreGamesClose'),
    offMoreGamesModalClose: session.off('moreGamesClose'),
    onNavigateToMiniProgram: session.on('navigate'),
    offNavigateToMiniProgram: session.off('navigate'),
    shareAppMessage: session.call(share),
    setUserCloudStorage: session.call(),
    checkScene: session.call(() => ({ isExist: true })),
    navigateToScene: session.call(() => void openSideBar()),
    exitMiniProgram: exit(session),
  };
}

function createRecorder(session: Session) {
  let recording: { since: number; timer: ReturnType<typeof setTimeout> } | undefined;
  const stop = () => {
    if (!recording) return;
    const videoPath = Date.now() - recording.since < SHORTEST_RECORDING_MS ? 'temp/short.mp4' : 'temp/recording.mp4';
    clearTimeout(recording.timer);
    recording = undefined;
    setTimeout(() => session.emit('recorded', { videoPath }));
  };
  const start = ({ duration }: { duration: number }) => {
    recording = { since: Date.now(), timer: setTimeout(stop, duration * 1000) };
  };
  return session.expose('recorder', { onStop: session.on('recorded'), start, pause: () => {}, resume: () => {}, stop });
}

/** The length below which a recording can't be shared. */
const SHORTEST_RECORDING_MS = 3000;

function kuaishou(session: Session): Whole<Kuaishou> {
  return {
    ...common(session),
    onHide: session.on('hide'),
    login: session.call(() => ({ code: LOGIN_CODE })),
    checkShortcut: session.call(() => ({ installed: session.added.has('shortcut') })),
    addShortcut: add(session, 'shortcut'),
    checkCommonUse: session.call(() => ({ isCommonUse: session.added.has('commonUse') })),
    addCommonUse: add(session, 'commonUse'),
    shareAppMessage: notice(session, '已分享'),
    exitMiniProgram: exit(session),
  };
}

function chat(session: Session) {
  return {
    getLaunchOptionsSync: () => session.launch,
    login: session.call(() => ({ code: LOGIN_CODE })),
    showShareMenu: session.call(),
    onShareAppMessage: session.on('share'),
    setClipboardData: setClipboardData(session),
    setUserCloudStorage: session.call(),
    exitMiniProgram: exit(session),
  };
}

function qq(session: Session): Whole<Qq> {
  return {
    ...chat(session),
    addColorSign: () => {},
    getClipboardData: session.call(() => ({ data: session.clipboard })),
  };
}

function weChat(session: Session): Whole<WeChat> {
  const stored = new Map<string, unknown>();
  const createGameClubButton = ({ style }: { style?: object }) => {
    const draw = () => session.device.draw({ kind: 'icon', text: '游戏圈', style });
    let erase = draw();
    const show = () => {
      erase();
      erase = draw();
    };
    return { show, hide: () => erase() };
  };
  return {
    ...common(session),
    ...chat(session),
    createCustomAd: session.maker('template'),
    createGameClubButton,
    onHide: session.on('hide'),
    onError: session.on('error'),
    request: session.call(request),
    shareAppMessage: notice(session, '已分享'),
    updateShareMenu: session.call(),
    navigateToMiniProgram: notice(session, '打开另一个游戏'),
    getNetworkType: session.call(() => ({ networkType: 'wifi' })),
    getShareInfo: session.call(() => ({ encryptedData: 'stand-in', iv: 'stand-in' })),
    getLocation: session.call(() => ({ latitude: 0, longitude: 0, speed: 0 })),
    getSetting: session.call(() => ({ authSetting: { 'scope.userInfo': true } })),
    getUserInfo: session.call(() => ({ userInfo: { nickName: '玩家', avatarUrl: '' } })),
    getStorageSync: (key: string) => stored.get(key) ?? '',
    setStorageSync: (key: string, value: unknown) => void stored.set(key, value),
  };
}

interface RequestOptions {
  url: string;
  method?: string;
  header?: Record<string, string>;
  data?: unknown;
}

async function request({ url, method = 'GET', header, data }: RequestOptions) {
  const body = method === 'GET' ? undefined : typeof data === 'string' ? data : JSON.stringify(data);
  const response = await fetch(url, { method, headers: header, body });
  return { statusCode: response.status, data: await response.json() };
}
