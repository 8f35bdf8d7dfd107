/*
 * Shows a dialog over the whole game with a notice written for the game's lowest age. On waking,
 * the script first ties the dialog's layout to the stage's orientation, then covers the stage, and
 * adds the text only if an age is known. The close button destroys the whole view.
 */
import { Box, Label, onStageResize, Script, stage } from '#engine';
import { ageOf } from '../../core/ages';
import { SdkManager } from '../../core/sdkManager';
import { coverStage, DESIGN } from '../cover';

/** Says from which age on the game may be played, and what holds for minors. */
export class Tamber_AgeAppropriate extends Script<Box> {
  onAwake(): void {
    if (!this.owner) return;
    const dialog = this.owner.getChild('bg', Box);
    const panel = dialog.getChild('panel', Box);
    dialog.find('closeBtn', Box)?.on('click', this, () => this.owner?.destroy());
    followOrientation(dialog, panel);
    coverStage(this.owner);
    const age = ageOf(SdkManager.ageAppropriate);
    // Without an age the dialog stays open and can be closed, but its panel gets no text.
    if (!age) return;
    SdkManager.logInfo('Tamber ============AgeAppropriate=', SdkManager.ageAppropriate);
    SdkManager.logInfo('age:', age);
    const text = new Label().set({ size: 20, lineSpacing: 10, wrap: true, left: 20, right: 20, centerY: 0 });
    panel.add(text).text = noticeFor(age);
  }
}

/** Makes the dialog wider and lower on a stage that lies sideways; the layout is upright. */
function followOrientation(dialog: Box, panel: Box): void {
  const title = dialog.children[1] as Box;
  const closeButton = dialog.getChild('closeBtn', Box);
  // The upright positions and sizes are read before the first change, so that turning the stage
  // back restores them exactly.
  const titleX = title.x;
  const closeX = closeButton.x;
  const panelY = panel.y;
  const [dialogSize, panelSize] = [dialog, panel].map(({ width, height }) => ({ width, height }));
  onStageResize(dialog, () => {
    const isSideways = stage.width > stage.height;
    // The size must be set before the title and the button, whose places follow from it: at 750
    // wide they stand at 375 - 93 = 282 and 750 - 85 = 665.
    dialog.set(isSideways ? { width: 750, height: 600 } : dialogSize);
    panel.set(isSideways ? { width: 750, height: 515, y: panelY - 15 } : { ...panelSize, y: panelY });
    title.x = isSideways ? dialog.width / 2 - 93 : titleX;
    closeButton.x = isSideways ? dialog.width - 85 : closeX;
    // The shorter side decides in both orientations: a stage of 1280 x 720 gives 720 / 750 = 0.96.
    dialog.scale(Math.min(stage.width, stage.height) / DESIGN.width);
  });
}

/**
 * Only the first paragraph depends on the age.
 */
function noticeFor(age: number): string {
  const paragraphs = [
    `     本游戏玩法简单，没有写实的打斗画面，也没有人物关系、剧情和故事背景，适用于年满${age}周岁及以上的用户；` +
      `${age}周岁（含）至18周岁（不含）的用户，建议在家长监护下使用。`,
    '    本游戏没有改编自真实历史或事件的内容，没有角色扮演系统和部落功能，没有基于图片或语音的陌生人社交功能。',
    '    本游戏有实名认证系统，认证为未成年人的用户不能在本游戏中付费。国家规定的付费上限为：' +
      '未满8周岁的用户不能付费；8周岁以上未满16周岁的用户，' +
      '单次充值不超过50元人民币，每月累计不超过200元人民币；16周岁以上未满18周岁的用户，单次充值不超过100元人民币，' +
      '每月累计不超过400元人民币。',
    '    未成年人只能在周五、周六、周日和法定节假日每日20时至21时使用本游戏，每日1小时，其他时间不提供服务。',
  ];
  return paragraphs.join('\n\n');
}
