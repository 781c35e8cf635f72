import { beforeEach, describe, expect, it, vi } from 'vitest';
import { setHost } from '../engine';
import { type HeadlessHost, headlessHost } from '../engine/host/headless';
import { equipAutoMode } from './autoMode';
import { ELocalStorage } from './ELocalStorage';
import { LocalStorage } from './LocalStorage';
import { decryptText, encryptText } from './passphraseCipher';

const item = 'idle-client-record';

/** Written by "openssl enc -aes-256-cbc -md md5 -a -A". */
const foreign = {
  passphrase: '0123456789abcdef0123456789abcdef',
  text: 'U2FsdGVkX1+qYL2lxu88RSCU903UmHoJMZ4UGs4MyMQqTDECOLmoybfLfG9O5RSlcdueyYswtS5g9ZLZOXkHpxE9uswaFF0YFFC93w8cewg=',
  plain: '{"musicVolume":"0","1001":{"battleSpeed":2,"name":"星野"}}',
};

describe('texts under a passphrase', () => {
  it('are those of openssl, both ways', () => {
    expect(decryptText(foreign.text, foreign.passphrase)).toBe(foreign.plain);
    const salt = Buffer.from(foreign.text, 'base64').subarray(8, 16);
    expect(encryptText(foreign.plain, foreign.passphrase, salt)).toBe(foreign.text);
  });

  it.each(['', 'hello', foreign.text.slice(0, -8), `${foreign.text.slice(0, 60)}AAAA${foreign.text.slice(64)}`])(
    'are refused when damaged: %s',
    text => expect(() => decryptText(text, foreign.passphrase)).toThrow(),
  );
});

describe('local record', () => {
  let host: HeadlessHost;
  const plain = () => JSON.parse(decryptText(host.storage.get(item)!, host.storage.get('idle-client-key')!));

  beforeEach(() => {
    host = headlessHost();
    setHost(host);
    LocalStorage.initStorage();
  });

  it('begins empty and keeps values of the device and of each role apart', () => {
    expect(plain()).toEqual({});
    LocalStorage.set(ELocalStorage.battleSpeed, 9);
    expect(LocalStorage.get(ELocalStorage.battleSpeed)).toBeUndefined();
    LocalStorage.set(ELocalStorage.musicVolume, '0', true);
    LocalStorage.set('cur_user_uid', '1001', true);
    LocalStorage.set(ELocalStorage.battleSpeed, 2);
    expect(plain()).toEqual({ musicVolume: '0', cur_user_uid: '1001', 1001: { battleSpeed: 2 } });
    LocalStorage.set('cur_user_uid', '1002', true);
    expect(LocalStorage.get(ELocalStorage.battleSpeed)).toBeUndefined();
    LocalStorage.set('cur_user_uid', '1001', true);
    expect(LocalStorage.get(ELocalStorage.battleSpeed)).toBe(2);
    LocalStorage.set(ELocalStorage.battleSpeed, undefined);
    LocalStorage.set(ELocalStorage.musicVolume, undefined, true);
    expect(plain()).toEqual({ cur_user_uid: '1001', 1001: {} });
  });

  it('never writes the same text twice', () => {
    LocalStorage.set('a', 1, true);
    const first = host.storage.get(item);
    LocalStorage.set('a', 1, true);
    expect(host.storage.get(item)).not.toBe(first);
  });

  it('stays with its role while another tab plays another one', () => {
    LocalStorage.set('cur_user_uid', '1001', true);
    LocalStorage.set(ELocalStorage.battleSpeed, 2);
    const text = JSON.stringify({ ...plain(), cur_user_uid: '1002' });
    host.storage.set(item, encryptText(text, host.storage.get('idle-client-key')!, new Uint8Array(8)));
    expect(LocalStorage.get(ELocalStorage.battleSpeed)).toBe(2);
    LocalStorage.set(ELocalStorage.battleSpeed, 3);
    expect(plain()).toMatchObject({ cur_user_uid: '1002', 1001: { battleSpeed: 3 } });
    // The next start begins with the role that signed in last.
    LocalStorage.initStorage();
    expect(LocalStorage.get(ELocalStorage.battleSpeed)).toBeUndefined();
  });

  it('survives a restart and reads what another program wrote meanwhile', () => {
    LocalStorage.set('a', 1, true);
    const key = host.storage.get('idle-client-key')!;
    host.storage.set(item, encryptText('{"a":5}', key, new Uint8Array(8)));
    expect(LocalStorage.get('a', true)).toBe(5);
  });

  it('begins anew when the player clears the data while the game runs', () => {
    LocalStorage.set('cur_user_uid', '1001', true);
    LocalStorage.set(ELocalStorage.battleSpeed, 2);
    for (const key of [item, 'idle-client-key']) host.storage.remove(key);
    expect(LocalStorage.get(ELocalStorage.battleSpeed)).toBeUndefined();
    LocalStorage.set(ELocalStorage.battleSpeed, 3);
    expect(plain()).toEqual({ 1001: { battleSpeed: 3 } });
  });

  it('puts a damaged record aside and begins a new one', () => {
    vi.spyOn(console, 'error').mockImplementationOnce(() => {});
    host.storage.set(item, foreign.text);
    expect(LocalStorage.get('musicVolume', true)).toBeUndefined();
    LocalStorage.set('musicVolume', '1', true);
    expect(LocalStorage.get('musicVolume', true)).toBe('1');
    expect(host.storage.get('idle-client-record-damaged')).toBe(foreign.text);
  });

  it('goes on in memory while the device is full, and saves everything when there is room again', () => {
    vi.spyOn(console, 'error').mockImplementationOnce(() => {});
    LocalStorage.set('a', 1, true);
    const full = vi.spyOn(host.storage, 'set').mockImplementation(() => {
      throw new Error('full');
    });
    LocalStorage.set('b', 2, true);
    LocalStorage.set('c', 3, true);
    expect(['a', 'b', 'c'].map(key => LocalStorage.get(key, true))).toEqual([1, 2, 3]);
    full.mockRestore();
    LocalStorage.set('d', 4, true);
    expect(plain()).toEqual({ a: 1, b: 2, c: 3, d: 4 });
  });

  it('keeps the choices of the automatic mode as they are made', () => {
    LocalStorage.set('cur_user_uid', '7', true);
    const mode = equipAutoMode();
    expect({ ...mode }).toMatchObject({ quality: 1, power: true, andOr: false, attr1: [0, 0], usePowerNum: 1 });
    mode.attr1 = [3, 0];
    mode.power = false;
    mode.quality = 4;
    expect(plain()['7']).toEqual({ auto_attr1: '[3,0]', auto_power: 'false', auto_quality: 4 });
    expect({ ...equipAutoMode() }).toMatchObject({ quality: 4, power: false, attr1: [3, 0] });
  });
});
