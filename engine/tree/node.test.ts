import { expect, test } from 'vitest';
import { step } from '../frame';
import { Box } from '../screen/box';
import { stage } from '../screen/stage';
import { FRAME } from '../time/pace';
import { Script } from './script';

const heard: string[] = [];

class Spy extends Script {
  label = '';
  onAwake = () => heard.push(`${this.label} awakes`);
  onEnable = () => heard.push(`${this.label} on`);
  onStart = () => heard.push(`${this.label} starts`);
  onUpdate = () => heard.push(`${this.label} moves`);
  onDisable = () => heard.push(`${this.label} off`);
  onDestroy = () => heard.push(`${this.label} ends`);
}

function told(): string[] {
  return heard.splice(0);
}

function family(): { screen: Box; button: Box } {
  const screen = new Box();
  const button = screen.add(new Box());
  screen.addScript(Spy, { label: 'screen' });
  button.addScript(Spy, { label: 'button' });
  return { screen, button };
}

test('a screen lives from the call that adds it to the call that takes it away', () => {
  const { screen } = family();
  expect(told()).toEqual([]);
  stage.add(screen);
  expect(told()).toEqual(['screen awakes', 'screen on', 'button awakes', 'button on']);
  step(FRAME);
  expect(told()).toEqual(['screen starts', 'screen moves', 'button starts', 'button moves']);
  screen.removeFromParent();
  expect(told()).toEqual(['screen off', 'button off']);
  stage.add(screen);
  expect(told()).toEqual(['screen on', 'button on']);
  screen.destroy();
  expect(told()).toEqual(['screen off', 'button off', 'screen ends', 'button ends']);
});

test('an inactive node sleeps with all below it, whoever wakes above', () => {
  const { screen, button } = family();
  button.active = false;
  stage.add(screen);
  expect(told()).toEqual(['screen awakes', 'screen on']);
  button.active = true;
  expect(told()).toEqual(['button awakes', 'button on']);
  screen.destroy();
  told();
});

test('a hook may take its own node away; the rest of the tree stays sound', () => {
  class Guest extends Script {
    onAwake() {
      this.owner?.destroy();
    }
  }
  const { screen, button } = family();
  button.addScript(Guest);
  const last = screen.add(new Box());
  stage.add(screen);
  expect({ destroyed: button.destroyed, live: last.live, children: screen.children.length }).toEqual({
    destroyed: true,
    live: true,
    children: 1,
  });
  button.active = false;
  button.add(new Box());
  screen.destroy();
});

test('asking for a class finds what derives from it', () => {
  class Louder extends Spy {}
  const box = new Box();
  const script = box.addScript(Louder);
  expect(box.getScript(Spy)).toBe(script);
});
