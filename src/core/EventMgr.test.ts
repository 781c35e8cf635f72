import { beforeEach, describe, expect, it, vi } from 'vitest';
import { game } from '../engine';
import { COMMON_MSG } from './Enums';
import { EventMgr, EventSystem } from './EventMgr';
import * as events from './enums/events';

/** A listener that writes down what it hears. */
class Ear {
  heard: unknown[][] = [];
  hear(...args: unknown[]): void {
    this.heard.push(args);
  }
}

let bus: EventSystem;

beforeEach(() => {
  bus = new EventSystem();
});

describe('event bus', () => {
  it('calls listeners on their targets, in order, with at most five arguments', () => {
    const order: string[] = [];
    const one = new Ear();
    bus.Register('a', one.hear, one);
    bus.Register('a', () => order.push('two'), {});
    bus.Register('a', () => order.push('three'), {});
    bus.Dispatch('a', 1, 2, 3, 4, 5, 6);
    bus.Dispatch('a');
    expect(one.heard).toEqual([[1, 2, 3, 4, 5], []]);
    expect(order).toEqual(['two', 'three', 'two', 'three']);
  });

  it('passes the event id first when asked to, and then four arguments', () => {
    const ear = new Ear();
    bus.Register(COMMON_MSG.DATA_CHANGE, ear.hear, ear);
    bus.DispatchWithEvt(COMMON_MSG.DATA_CHANGE, 1, 2, 3, 4, 5);
    expect(ear.heard).toEqual([[COMMON_MSG.DATA_CHANGE, 1, 2, 3, 4]]);
  });

  it('keeps the first of two registrations of a target for one event', () => {
    const target = {};
    const first = vi.fn();
    const second = vi.fn();
    bus.Register(7, vi.fn(), target);
    bus.Register(0, first, target);
    bus.Register(0, second, target);
    bus.Dispatch(0);
    expect(first).toHaveBeenCalledTimes(1);
    expect(second).not.toHaveBeenCalled();
  });

  it('takes registrations back newest first, one by one', () => {
    const target = {};
    const calls: string[] = [];
    bus.Register('a', () => calls.push('old'), target, false);
    bus.Register('a', () => calls.push('new'), target, false);
    bus.UnRegister({}, 'a');
    bus.UnRegister(target, 'b');
    bus.UnRegister(target, 'a');
    bus.Dispatch('a');
    bus.UnRegister(target, 'a');
    bus.Dispatch('a');
    expect(calls).toEqual(['old']);
  });

  it('forgets a target with all its registrations', () => {
    const ear = new Ear();
    const other = new Ear();
    bus.Register('a', ear.hear, ear);
    bus.Register('b', ear.hear, ear);
    bus.Register('a', other.hear, other);
    bus.UnRegisterAll(ear);
    bus.Dispatch('a', 1);
    bus.Dispatch('b', 2);
    expect(ear.heard).toEqual([]);
    expect(other.heard).toEqual([[1]]);
    bus.Register('b', ear.hear, ear);
    bus.Dispatch('b', 3);
    expect(ear.heard).toEqual([[3]]);
  });

  it('reaches the others when listeners come and go during the delivery', () => {
    const calls: string[] = [];
    const once = {};
    const removed = {};
    bus.Register(
      'a',
      () => {
        calls.push('once');
        bus.UnRegister(once, 'a');
        bus.UnRegisterAll(removed);
        bus.Register('a', () => calls.push('late'), {});
      },
      once,
    );
    bus.Register('a', () => calls.push('removed'), removed);
    bus.Register('a', () => calls.push('last'), {});
    bus.Dispatch('a');
    expect(calls).toEqual(['once', 'last']);
  });

  it('reaches the others when a listener fails, and tells the log', () => {
    const log = vi.spyOn(console, 'error').mockImplementation(() => {});
    const ear = new Ear();
    bus.Register(
      'a',
      () => {
        throw new Error('broken screen');
      },
      {},
    );
    bus.Register('a', ear.hear, ear);
    bus.Dispatch('a', 1);
    expect(ear.heard).toEqual([[1]]);
    expect(log.mock.calls).toEqual([['A listener of a failed', new Error('broken screen')]]);
    log.mockRestore();
  });

  it('lets chosen targets hear first', () => {
    const calls: string[] = [];
    const target = (name: string) => {
      const key = { name };
      bus.Register('a', () => calls.push(name), key);
      return key;
    };
    target('scene');
    const guild = target('guild');
    const clock = target('clock');
    bus.putFirst([clock, guild]);
    bus.Dispatch('a');
    expect(calls).toEqual(['clock', 'guild', 'scene']);
  });
});

describe('merged events', () => {
  let ear: Ear;
  beforeEach(() => {
    ear = new Ear();
    for (const msg of [COMMON_MSG.DATA_CHANGE, COMMON_MSG.RES_CHANGE, COMMON_MSG.TASK_CHANGE]) {
      bus.Register(msg, ear.hear, ear, false);
    }
  });

  it('come 100 ms after the last call of a burst, once for each kind, with the arguments of the last call', () => {
    bus.Dispatch(COMMON_MSG.DATA_CHANGE, 'ROLE', 1);
    game.step(0.05);
    bus.Dispatch(COMMON_MSG.DATA_CHANGE, 'BAG');
    bus.Dispatch(COMMON_MSG.DATA_CHANGE, 'ROLE', 2);
    game.step(0.05);
    bus.Dispatch(COMMON_MSG.DATA_CHANGE, 'ROLE', 3);
    game.step(0.099);
    expect(ear.heard).toEqual([['BAG']]);
    game.step(0.001);
    expect(ear.heard).toEqual([['BAG'], ['ROLE', 3]]);
  });

  it('merge resource changes under the empty text and never merge two lists of tasks', () => {
    bus.Dispatch(COMMON_MSG.RES_CHANGE);
    bus.Dispatch(COMMON_MSG.RES_CHANGE, '');
    bus.Dispatch(COMMON_MSG.TASK_CHANGE, [1]);
    bus.Dispatch(COMMON_MSG.TASK_CHANGE, [1]);
    game.step(0.1);
    expect(ear.heard).toEqual([[''], [[1]], [[1]]]);
  });

  it('are dropped when the bus ends', () => {
    bus.Dispatch(COMMON_MSG.RES_CHANGE);
    bus.dispose();
    bus.Register('a', ear.hear, ear);
    bus.Dispatch('a');
    bus.Dispatch(COMMON_MSG.RES_CHANGE);
    game.step(1.0);
    expect(ear.heard).toEqual([]);
  });
});

describe('event hub', () => {
  it('keeps one bus a name until it is disposed', () => {
    const first = EventMgr.get('skills');
    expect(EventMgr.get('skills')).toBe(first);
    EventMgr.dispose('skills');
    expect(EventMgr.get('skills')).not.toBe(first);
    expect(EventMgr.Instance).toBe(EventMgr.Instance);
  });

  it('has ids that are unique across the features', () => {
    const enums = Object.entries(events).filter(([name]) => name !== 'DATA_CHANGE' && name !== 'E_SHARE_BEHAVIOR');
    // The reverse entries of number members have a number as their name.
    const members = enums.flatMap(([, ids]) => Object.entries(ids)).filter(([name]) => Number.isNaN(Number(name)));
    const values = members.map(([, id]) => id);
    expect(values.length).toBeGreaterThanOrEqual(206);
    expect(new Set(values).size).toBe(values.length);
  });
});
