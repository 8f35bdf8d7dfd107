/*
 * Lists the entries of dataArr as rows with an input each. Reading an entry's value asks the
 * framework for the current one, and assigning it stores the new one, so the screen needs no code
 * of its own for a balance, the level or a switch. Editing a row and the confirm button both end
 * in write, which finds input and entry by the same index.
 */
import { type Input, storage } from '#engine';
import type { GameManagerLayout } from '../../../layouts';
import { ui, VynControl, VynCurrency, VynScene, VynSet } from '../../../vyn/vyn';

/** The developer screen: edits balances, level and sound switches, and clears the stored data. */
export class GameManager extends VynScene.SceneBase<GameManagerLayout> {
  /**
   * In the order of dataArr; write depends on that.
   */
  private readonly inputs: Input[] = [];

  override vynOnAwake(): void {
    for (const [i, { key, value }] of dataArr.entries()) {
      const row = new ui.Views.Base.GameManagerRenderObjUI().set({ centerX: 0 });
      const { lbKey, txPValue } = row;
      row.y = 50 + i * (row.height + 10);
      lbKey.text = key;
      // Takes 2 off the size for each character beyond ten: a key of 12 characters gets 22.
      if (key.length > 10) lbKey.size = 26 - 2 * (key.length - 10);
      txPValue.text = value;
      for (const change of ['focus', 'blur'] as const) txPValue.on(change, this, () => this.write(i));
      this.inputs.push(txPValue);
      this.owner.plValueView.add(row);
    }
  }

  override vynButton(): void {
    const { btnConfirm, btnClose, btnClear } = this.owner;
    this.btnOnUp(btnConfirm, () => {
      for (const i of dataArr.keys()) this.write(i);
    });
    this.btnOnUp(btnClose, () => this.closeScene());
    this.btnOnUp(btnClear, () => {
      this.closeScene();
      forgetEverything();
    });
  }

  /** Stores an edited value. Text that is not a number is ignored. */
  private write(i: number): void {
    const { text } = this.inputs[i];
    // The trimmed text is tested first because Number turns empty or blank text into 0, which
    // would wipe out a balance. Text like "12a" becomes NaN and is dropped.
    if (text.trim() && !Number.isNaN(Number(text))) dataArr[i].value = Number(text);
  }
}

const { BgMusic, Sound } = VynSet;

/**
 * A new entry needs both accessors, and its value must be a number: switches are translated to 0
 * and 1.
 */
const dataArr: { key: string; value: number }[] = [
  {
    key: '钻石数量',
    get value() {
      return VynCurrency.Diamond.num;
    },
    set value(amount) {
      VynCurrency.Diamond.num = amount;
      VynCurrency.Diamond.updateNumOnNode();
    },
  },
  {
    key: '体力',
    get value() {
      return VynCurrency.Stamina.num;
    },
    set value(amount) {
      VynCurrency.Stamina.num = amount;
      VynCurrency.Stamina.updateNumOnNode();
    },
  },
  {
    key: '关卡数',
    get value() {
      return VynControl.Game.level;
    },
    set value(level) {
      VynControl.Game.level = level;
    },
  },
  {
    key: '背景音乐',
    get value() {
      return Number(BgMusic.switch);
    },
    set value(state) {
      // Only 1 switches it on; 0 and all other numbers switch it off.
      BgMusic.switch = state === 1;
    },
  },
  {
    key: '音效',
    get value() {
      return Number(Sound.switch);
    },
    set value(state) {
      Sound.switch = state === 1;
    },
  },
];

/** Removes the runner's keys, which look like "class/field". Those of the app's other pages stay. */
function forgetEverything(): void {
  // Object.keys makes a list before the loop starts, so removing keys doesn't disturb it. The
  // pattern takes "Game/level", but no key with a second slash or a hyphen.
  for (const key of Object.keys(localStorage)) if (/^\w+\/\w+$/.test(key)) storage.remove(key);
}
