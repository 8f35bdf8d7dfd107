/*
 * Exercises the shared building blocks on their own, without loading the game: state machine,
 * dictionaries, object pool, event bus and screen base. Callbacks write to a list or a spy, so the
 * tests can check the order and arguments of calls as well as the results. The pool and the bus
 * are shared instances, so what a test registers there outlives it unless it is taken off again.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { Box, Label, Node3D } from '#engine';
import { DispatcherMrg } from './dispatcherMrg';
import { MatterManager } from './matterManager';
import { BaseState, StateMachine } from './stateMachine';
import { Dictionary, WKDictionary } from './wkDictionary';
import { WKObjPool } from './wkObjPool';
import { WKUI } from './wkUI';

// Without this, the console spy of one test would carry its recorded calls into the next, and the
// pool's count of one error would be wrong.
afterEach(() => vi.restoreAllMocks());

test('a state machine runs one state, reports a change to both, and keeps it when the next one is unknown', () => {
  const calls: string[] = [];
  class State extends BaseState<number> {
    constructor(override id: number) {
      super();
    }
    override OnEnter(from: State | null) {
      calls.push(`${from?.id ?? '-'}>${this.id}`);
    }
    override OnRunning(seconds: number) {
      calls.push(`${this.id}:${seconds}`);
    }
    override OnExit(to: State | null) {
      calls.push(`${this.id}<${to?.id ?? '-'}`);
    }
  }
  const error = vi.spyOn(console, 'error').mockReturnValue();
  const machine = new StateMachine<State>();
  expect([1, 2, 2].map((id) => machine.Add(new State(id)))).toEqual([true, true, false]);
  // Changing to the running state leaves and enters it again, which gives '1<1' and '1>1'. The
  // unknown 9 leaves state 2 running and adds no call.
  expect([1, 1, 2, 9].map((id) => machine.ChangeState(id))).toEqual([true, true, true, false]);
  // Removing the running state only takes it off the list: it still gets the 0.5 seconds and its
  // exit.
  machine.Remove(2);
  machine.OnRunning(0.5);
  machine.ExitCurrState();
  expect(calls).toEqual(['->1', '1<1', '1>1', '1<2', '1>2', '2:0.5', '2<-']);
  expect({ last: machine.lastState?.id, count: machine.count }).toEqual({ last: 1, count: 1 });
  expect(error.mock.calls).toEqual([['不存在的状态ID:9']]);
});

test('maps keep their order; only one of them takes a text for its number', () => {
  const strict = new WKDictionary<unknown, string>();
  strict.set(1, 'number');
  strict.set('1', 'text');
  // Setting an existing key replaces its value in place, so 1 stays ahead of '1'.
  strict.set(1, 'again');
  expect(strict).toMatchObject({ keys: [1, '1'], values: ['again', 'text'] });
  expect(strict.Add(1, 'no')).toBe(false);
  expect(strict.Get(2)).toBeNull();
  const loose = new Dictionary<string>();
  loose.set(1, 'one');
  loose.set('2', 'two');
  expect(['1', 2, 'x'].map((key) => loose.get(key))).toEqual(['one', 'two', null]);
  expect(loose.remove('1')).toBe(true);
  expect(loose.keys).toEqual(['2']);
});

test('the pool hands out what came back last, and keeps fifty', () => {
  const error = vi.spyOn(console, 'error').mockReturnValue();
  const pool = WKObjPool.instance;
  pool.InitObjPool('splash', new Node3D());
  const objects = Array.from({ length: 51 }, () => pool.GetObj('splash') as Node3D);
  for (const object of objects) pool.ReturnObj('splash', object);
  // Objects 0 to 49 fill the pool and the 51st, index 50, is destroyed on return, so index 49 is
  // on top.
  expect(pool.GetObj('splash') === objects[49]).toBe(true);
  expect(objects[50].destroyed).toBe(true);
  expect(pool.GetObj('nothing')).toBeNull();
  expect(error).toHaveBeenCalledTimes(1);
});

/** The bus without the game's event map, for names of any kind. */
interface UntypedBus {
  on(type: string | number, caller: object, handler: () => void, args?: unknown[]): void;
  off(type: string | number, caller: object, handler: () => void): void;
  eventTo(type: string | number, data?: unknown): void;
  hasEvent(type: string | number): boolean;
}

test('the bus names events by text, passes extra arguments first, and forgets them with the listener', () => {
  const heard = vi.fn();
  const bus: UntypedBus = DispatcherMrg.ins;
  bus.on(5, heard, heard, ['extra']);
  bus.on(MatterManager.Events_MatterState, heard, heard);
  bus.eventTo('5', 'data');
  MatterManager.canShow = true;
  // The two assignments together must cause just one event, which arrives with null as its data.
  MatterManager.canShow = false;
  // Takes the original handler, though the extra argument made the bus register a wrapper, and '5'
  // matches the number 5.
  bus.off('5', heard, heard);
  bus.eventTo(5);
  expect(heard.mock.calls).toEqual([['extra', 'data'], [null]]);
  expect(bus.hasEvent(5)).toBe(false);
});

test('a screen reports a change of its visibility, and finds what is in it', () => {
  const log = vi.spyOn(console, 'log').mockReturnValue();
  const [outer, root, title] = [new Box(), new Box(), new Label().set({ name: 'title' })];
  // Each `add` continues from the child, so title lies in panel and panel in root, as the path
  // 'panel/title' needs.
  outer
    .add(root)
    .add(new Box().set({ name: 'panel' }))
    .add(title);
  const screen = root.addScript(WKUI);
  const [shown, hidden] = [vi.spyOn(screen, 'onVisible'), vi.spyOn(screen, 'onUnvisible')];
  // The screen is already visible, so this reports nothing; only the next two assignments do.
  screen.visible = true;
  screen.visible = false;
  screen.visible = true;
  expect(shown).toHaveBeenCalledTimes(1);
  expect(hidden).toHaveBeenCalledTimes(1);
  outer.visible = false;
  expect(screen).toMatchObject({ visible: true, visibleInScene: false });
  expect(screen.FindChild('')).toBe(root);
  expect(screen.FindCMP('panel/title', Label)).toBe(title);
  expect(screen.FindChild('board/title')).toBeNull();
  expect(log.mock.calls).toEqual([[root, '下不存在节点:', 'board']]);
});
