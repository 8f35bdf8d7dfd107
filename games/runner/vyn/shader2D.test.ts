import { Texture } from 'pixi.js';
import { expect, test, vi } from 'vitest';
import type { Drawing } from '../../../engine/screen/drawing';
import { CustomShader, FlowLightShader, FlowLightSprite } from './shader2D';

/** The program that draws the sprite, and the corners of its quad. */
function drawn(sprite: FlowLightSprite): [program: string, right: number, bottom: number] {
  const drawing = sprite.view as Drawing;
  drawing.refresh();
  return [drawing.program, drawing.corners[8], drawing.corners[9]];
}

test('a sprite draws its whole picture by a program that was registered, else plainly', () => {
  const { name, ps, mainID } = FlowLightShader;
  const [warn, error] = [vi.spyOn(console, 'warn'), vi.spyOn(console, 'error')].map((log) => log.mockReturnValue());
  const sprite = Object.assign(new FlowLightSprite(), { picture: Texture.WHITE, width: 60, height: 20 });
  expect(drawn(sprite)).toEqual(['plain', 60, 20]);
  expect(error).toHaveBeenCalledWith("can't find id : ", mainID);
  CustomShader.InitShder(name, ps, mainID);
  expect(warn).not.toHaveBeenCalled();
  CustomShader.InitShder(name, ps, mainID);
  expect(warn).toHaveBeenCalledOnce();
  sprite.width = 80;
  expect(drawn(sprite)).toEqual([name, 80, 20]);
});
