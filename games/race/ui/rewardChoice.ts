import type { Picture } from '#engine';
import { RewardCheckBox } from '#sdk';
import type { CheckBoxLayout } from '../layouts';

/** The nodes by which the player of this game chooses whether to watch a video for a reward. */
export interface RewardChoiceLayout {
  checkBox: CheckBoxLayout;
  /** The button that claims the reward for a video. */
  btn_lingqu: Picture;
  btn_nothank: Picture;
}

/** Creates the SDK's check box on a screen. A tick leaves "no thanks" as the only button. */
export function createRewardChoice({ checkBox, btn_lingqu, btn_nothank }: RewardChoiceLayout): RewardCheckBox {
  const nodes = { checkBox, checkMark: checkBox.checkMark, video: btn_lingqu, plain: btn_nothank };
  return new RewardCheckBox(nodes, 'plain');
}
