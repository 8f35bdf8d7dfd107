/*
 * Plays the shared button sound on each click of the box that carries this script.
 */
import { type Box, Script } from '#engine';
import { GlobalUnit } from '../framework/globalUnit';
import { Resdefine } from '../framework/resdefine';

/** The click sound of a button. */
export class ButtonEff extends Script<Box> {
  onAwake(): void {
    this.owner?.on('click', this, () => GlobalUnit.audioManager.PlaySound(Resdefine.audio_button));
  }
}
