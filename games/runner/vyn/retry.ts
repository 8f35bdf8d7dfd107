import { Label, Shape, stage } from '#engine';

/** Says that something could not be loaded, and waits for the tap that is to try it again. */
export function askToRetry(): Promise<void> {
  const veil = new Shape().set({ name: 'Retry', color: 0x2b1f4d, alpha: 0.85, zOrder: 100, ...EDGES });
  veil.add(new Label().set({ ...LETTERS, ...EDGES }));
  stage.add(veil);
  return new Promise((resolve) =>
    veil.once('click', null, () => {
      veil.destroy();
      resolve();
    }),
  );
}

const EDGES = { left: 0, right: 0, top: 0, bottom: 0 };
const LETTERS = {
  text: '网络不给力，加载失败\n点击屏幕重试',
  size: 36,
  bold: true,
  color: 0xffffff,
  align: 'center',
  valign: 'middle',
  lineSpacing: 16,
} as const;
