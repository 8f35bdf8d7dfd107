/** How a screen behaves among the others. */
export interface ScreenKind {
  /** A dialog pops up and closes other dialogs; a scene closes other scenes; a view closes none. */
  kind: 'scene' | 'view' | 'dialog';
  /** False: the dialog is there at once. */
  popsUp?: boolean;
}

/** The screens by the names of their layouts' classes. `npm run layouts` writes the types of their nodes. */
export const ui: Record<string, ScreenKind> = {
  AdGetDiamondUI: { kind: 'scene' },
  GiftUI: { kind: 'view' },
  LoadingUI: { kind: 'scene' },
  MainUI: { kind: 'scene' },
  MoreGameUI: { kind: 'dialog' },
  MysteryUI: { kind: 'dialog' },
  PhotoUI: { kind: 'view' },
  ResultUI: { kind: 'dialog', popsUp: false },
  SettingUI: { kind: 'dialog' },
  ShopUI: { kind: 'dialog' },
  SignUI: { kind: 'dialog' },
  TryUseUI: { kind: 'scene' },
  UnlockUI: { kind: 'dialog' },
  NativeAdDialogUI: { kind: 'dialog', popsUp: false },
  TryUseDialogUI: { kind: 'dialog' },
  UnlockNewDialogUI: { kind: 'dialog' },
  FloatAdUI: { kind: 'view' },
  FullAdUI: { kind: 'view' },
  FullAd_1UI: { kind: 'view' },
  UIAdwardBoxUI: { kind: 'view' },
  UIAdwardEnergyUI: { kind: 'dialog' },
};
