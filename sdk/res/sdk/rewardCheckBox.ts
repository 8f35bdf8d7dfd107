import { Box } from '#engine';
import { FastLinkAdReceiveCheckBox } from '../../fastModule/script/FastLinkAdReceiveCheckBox';

/**
 * The check box of an offer on a game's own screen, with the two buttons between which it chooses: one claims the reward for
 * a video, the other does without.
 *
 *     const { checkBox, btn_lingqu, btn_nothank } = this.owner;
 *     this.choice = new RewardCheckBox({ checkBox, video: btn_lingqu, plain: btn_nothank }, 'plain'); // once
 *     this.choice.show(); // whenever the offer opens
 */
export class RewardCheckBox {
  private readonly checkMark: Box;

  /** `whenTicked` is the button that a tick leaves, or a function that shows the tick in another way. */
  constructor(
    private readonly nodes: RewardCheckBoxNodes,
    private readonly whenTicked: 'video' | 'plain' | ((isTicked: boolean) => void),
  ) {
    this.checkMark = nodes.checkMark ?? nodes.checkBox.getChild('checkMark', Box);
    nodes.checkBox.on('click', this, this.onCheckBox);
  }

  /**
   * Shows the offer. The SDK decides whether there is a check box, and whether it is ticked; without one the plain button
   * comes late.
   */
  show(): void {
    const { checkBox, video, plain, videoMark = null } = this.nodes;
    const showOffer = (isOffered: boolean) => {
      checkBox.visible = video.visible = isOffered;
      plain.visible = true;
    };
    const update = () => this.updateByCheckMark();
    FastLinkAdReceiveCheckBox.ins.showCheckBox(showOffer, video, plain, this.checkMark, null, videoMark, update);
  }

  private onCheckBox(): void {
    this.checkMark.visible = !this.checkMark.visible;
    this.updateByCheckMark();
  }

  private updateByCheckMark(): void {
    const { checkMark, whenTicked } = this;
    const { video, plain } = this.nodes;
    if (typeof whenTicked === 'function') {
      whenTicked(checkMark.visible);
      return;
    }
    video.visible = checkMark.visible === (whenTicked === 'video');
    plain.visible = !video.visible;
  }
}

export interface RewardCheckBoxNodes {
  checkBox: Box;
  /** The tick; without it, the check box's child of that name. */
  checkMark?: Box;
  video: Box;
  plain: Box;
  /** A mark on any button that plays a video; it comes as late as the online parameters say. */
  videoMark?: Box;
}
