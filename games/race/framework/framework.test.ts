import { afterEach, expect, test, vi } from 'vitest';
import { Box, Label, Node3D } from '#engine';
import { DispatcherMrg } from './dispatcherMrg';
import { MatterManager } from './matterManager';
import { BaseState, StateMachine } from './stateMachine';
import { Dictionary, WKDictionary } from './wkDictionary';
import { WKObjPool } from './wkObjPool';
import { WKUI } from './wkUI';

afterEach(() => vi.restoreAllMocks());

test('a state machine runs one state, tells both of a change, and keeps it when the next one is unknown', () => {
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
  expect([machine.Add(new State(1)), machine.Add(new State(2)), machine.Add(new State(2))]).toEqual([
    true,
    true,
    false,
  ]);
  expect([1, 1, 2, 9].map((id) => machine.ChangeState(id))).toEqual([true, true, true, false]);
  machine.Remove(2);
  machine.OnRunning(0.5);
  machine.ExitCurrState();
  expect(calls).toEqual(['->1', '1<1', '1>1', '1<2', '1>2', '2:0.5', '2<-']);
  expect([machine.lastState?.id, machine.count, error.mock.calls]).toEqual([1, 1, [['不存在的状态ID:9']]]);
});

test('maps keep their order; only one of them takes a text for its number', () => {
  const strict = new WKDictionary<unknown, string>();
  strict.set(1, 'number');
  strict.set('1', 'text');
  strict.set(1, 'again');
  expect([strict.keys, strict.values, strict.Add(1, 'no'), strict.Get(2)]).toEqual([
    [1, '1'],
    ['again', 'text'],
    false,
    null,
  ]);
  const loose = new Dictionary<string>();
  loose.set(1, 'one');
  loose.set('2', 'two');
  expect([loose.get('1'), loose.get(2), loose.get('x'), loose.remove('1'), loose.keys]).toEqual([
    'one',
    'two',
    null,
    true,
    ['2'],
  ]);
});

test('the pool hands out what came back last, and keeps fifty', () => {
  const error = vi.spyOn(console, 'error').mockReturnValue();
  const pool = WKObjPool.instance;
  pool.InitObjPool('splash', new Node3D());
  const objects = Array.from({ length: 51 }, () => pool.GetObj('splash') as Node3D);
  for (const object of objects) pool.ReturnObj('splash', object);
  expect([pool.GetObj('splash') === objects[49], objects[50].destroyed]).toEqual([true, true]);
  expect([pool.GetObj('nothing'), error.mock.calls.length]).toEqual([null, 1]);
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
  MatterManager.canShow = false;
  bus.off('5', heard, heard);
  bus.eventTo(5);
  expect([heard.mock.calls, bus.hasEvent(5)]).toEqual([[['extra', 'data'], [null]], false]);
});

test('a screen tells of a change of its visibility, and finds what is in it', () => {
  const log = vi.spyOn(console, 'log').mockReturnValue();
  const [outer, root, title] = [new Box(), new Box(), new Label().set({ name: 'title' })];
  outer
    .add(root)
    .add(new Box().set({ name: 'panel' }))
    .add(title);
  const screen = root.addScript(WKUI);
  const changes = [vi.spyOn(screen, 'onVisible'), vi.spyOn(screen, 'onUnvisible')];
  screen.visible = true;
  screen.visible = false;
  screen.visible = true;
  expect(changes.map(({ mock }) => mock.calls.length)).toEqual([1, 1]);
  outer.visible = false;
  expect([screen.visible, screen.visibleInScene]).toEqual([true, false]);
  expect([screen.FindChild(''), screen.FindCMP('panel/title', Label)]).toEqual([root, title]);
  expect([screen.FindChild('board/title'), log.mock.calls]).toEqual([null, [[root, '下不存在节点:', 'board']]]);
});
