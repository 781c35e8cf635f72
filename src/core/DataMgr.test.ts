import { describe, expect, it, vi } from 'vitest';
import { DataMgr, makeData, registerData } from './DataMgr';
import { COMMON_MSG } from './Enums';
import { EventMgr } from './EventMgr';
import { makeFake, registerFake } from './fakeData';
import { SingleBase, SingleFactory } from './SingleFactory';
import { TimeMgr } from './TimeMgr';

describe('factory of data objects', () => {
  it('makes and initialises each class once, subclasses apart, and finds the object during its own init', () => {
    const inits: string[] = [];
    class Pet extends SingleBase {
      override init(): void {
        inits.push(this.constructor.name);
        expect(SingleFactory.getInstance(this.constructor as new () => Pet)).toBe(this);
      }
    }
    class BigPet extends Pet {}
    const pet = SingleFactory.getInstance(Pet);
    expect(SingleFactory.getInstance(Pet)).toBe(pet);
    expect(SingleFactory.getInstance(BigPet)).not.toBe(pet);
    expect(inits).toEqual(['Pet', 'BigPet']);
  });

  it('clears all once and keeps the objects', () => {
    const clear = vi.fn();
    class Guild extends SingleBase {
      override clear = clear;
    }
    SingleFactory.clear(Guild);
    const guild = SingleFactory.getInstance(Guild);
    SingleFactory.clearAll();
    SingleFactory.clearAll();
    expect(clear).toHaveBeenCalledTimes(1);
    expect(SingleFactory.getInstance(Guild)).toBe(guild);
  });
});

describe('start of the data objects', () => {
  it('lets early data hear in the listed order, before anyone else but the clock', () => {
    const heard: string[] = [];
    const notice = { serverTime: 1.7e12, createTime: 0, serviceStartTime: 0 };
    const listener = (name: string) =>
      class extends SingleBase {
        override init(): void {
          const hear = () => heard.push(TimeMgr.Instance.serverTime === notice.serverTime ? name : 'too early');
          EventMgr.Instance.NetEvent.Register(6011, hear, this);
        }
      };
    EventMgr.Instance.NetEvent.Register(6011, () => heard.push('scene'), {});
    makeFake('PetData', listener('pets'));
    makeData('MarqueeMgr', listener('marquee'));
    makeFake('FunUnlockMgr', listener('unlocks'));
    EventMgr.Instance.NetEvent.Dispatch(6011, notice);
    expect(heard).toEqual(['unlocks', 'pets', 'marquee', 'scene']);
  });

  it('starts what is there in the listed order, skips the rest and goes on after one that fails', () => {
    const started: string[] = [];
    const error = vi.spyOn(console, 'error').mockImplementation(() => {});
    registerFake('EquipData', () => ({
      init() {
        throw new Error('a table lacks a row');
      },
    }));
    for (const name of ['HeroData', 'UserData', 'BagData', 'TalentData'] as const) {
      registerData(name, () => ({ init: () => started.push(name) }));
    }
    DataMgr.init();
    DataMgr.initAfterConfig();
    expect(started).toEqual(['UserData', 'BagData', 'HeroData', 'TalentData']);
    expect(error).toHaveBeenCalledOnce();
    error.mockRestore();
  });

  it('clears all of them once when the player signs out, in the listed order', () => {
    const cleared: string[] = [];
    const early = (name: string) =>
      class extends SingleBase {
        override clear = () => void cleared.push(name);
      };
    makeFake('RankData', early('ranks'));
    makeFake('GuildData', early('guild'));
    for (const name of ['FishData', 'BagData'] as const) {
      registerFake(name, () => ({ init() {}, clear: () => cleared.push(name) }));
    }
    EventMgr.Instance.GameEvent.Dispatch(COMMON_MSG.CLEAR_DATA);
    expect(cleared).toEqual(['guild', 'ranks', 'BagData', 'FishData']);
  });
});
