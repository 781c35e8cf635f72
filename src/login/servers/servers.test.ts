import { beforeEach, describe, expect, it, vi } from 'vitest';
import { App } from '../../core/App';
import { headlessHost, setHost } from '../../engine';
import { showTips } from '../../ui/feedback/tips';
import { SkipList } from '../SkipList';
import { UserData } from '../UserData';
import { G_ServerListData } from './ServerListData';

vi.mock(import('../../ui/feedback/tips'), { spy: true });

const tips: string[] = [];
let answer: () => Promise<{ status: number; text: string }>;
let urls: string[];

beforeEach(() => {
  tips.length = 0;
  urls = [];
  const machine = headlessHost();
  machine.http = url => {
    urls.push(url);
    return answer();
  };
  setHost(machine);
  vi.mocked(showTips).mockImplementation(async key => void tips.push(key));
  UserData.Instance.setLoginInf('me & you');
});

interface Wanted {
  id: number;
  stamp?: number | null;
  /** When the account last played there; it has a role wherever this is given. */
  played?: number;
  state?: number;
  hidden?: number;
  tag?: number;
  ip?: string;
}

const entry = ({ id, stamp = id, played, state = 0, hidden = 0, tag = 0, ip = '10.0.0.1' }: Wanted) => ({
  ServerId: id,
  ...(played !== undefined && { Openid: 'me & you', RecordTime: played }),
  Server: {
    Ip: ip,
    Port: [81, 82],
    ServerName: `S${id}`,
    STimeStamp: stamp,
    Invisible: hidden,
    State: state,
    VerifyTag: tag,
  },
});

async function fetchList(...servers: Wanted[]): Promise<typeof G_ServerListData> {
  const list = [{ GroupId: 1, Regin: 'one', ServerList: servers.map(entry) }];
  answer = async () => ({ status: 200, text: JSON.stringify(list) });
  await G_ServerListData.requestServerList(UserData.Instance.openId);
  return G_ServerListData;
}

describe('server list', () => {
  it.each<[string, Wanted[], number | undefined, number[], number[]]>([
    ['newest first, the larger id of two', [{ id: 1, stamp: 5 }, { id: 3, stamp: 5 }, { id: 2 }], 3, [3, 1, 2], []],
    [
      'the server played last',
      [
        { id: 1, played: 5 },
        { id: 2, played: 9 },
        { id: 3, played: 9 },
      ],
      2,
      [3, 2, 1],
      [2, 3, 1],
    ],
    ['a hidden one with a role', [{ id: 1 }, { id: 2, hidden: 1, played: 4 }], 2, [1], [2]],
    ['one that can be entered', [{ id: 3, state: 2 }, { id: 2, state: 1 }, { id: 1 }], 1, [3, 2, 1], []],
    [
      'the newest when none can',
      [
        { id: 2, state: 2 },
        { id: 1, state: 3 },
      ],
      2,
      [2, 1],
      [],
    ],
    ['without an opening time', [{ id: 1, stamp: null }], undefined, [], []],
  ])('chooses: %s', async (_, servers, chosen, listed, mine) => {
    const data = await fetchList(...servers);
    expect(data.__chooseServerId__).toBe(chosen);
    expect(data.getServerIds(1)).toEqual(listed);
    const marked = data.getServerList(1).filter(({ NewServer }) => NewServer);
    expect(
      marked.map(({ ServerId }) => ServerId),
      'marked as new',
    ).toEqual(listed.slice(0, 1));
    expect(data.getMyServerList().map(({ ServerId }) => ServerId)).toEqual(mine);
  });

  it('asks for the account as it is, whatever signs it holds', async () => {
    await fetchList({ id: 1 });
    expect(new URL(urls[0]!).searchParams.get('openid')).toBe('me & you');
  });

  it('knows addresses, reviews and who may come in', async () => {
    const data = await fetchList(
      { id: 1, ip: '192.168.0.9', tag: 1 },
      { id: 2, state: 1 },
      { id: 3, state: 1, played: 1 },
    );
    expect([data.__chooseServerUrl__, App.instance.isAudit]).toEqual(['wss://10.0.0.1:81', false]);
    data.setChooseServerId(1);
    expect([data.__chooseServerUrl__, App.instance.isAudit]).toEqual(['ws://192.168.0.9:81', true]);
    expect([1, 2, 3, 4].map(id => data.checkServerState(id, true))).toEqual([true, false, true, false]);
    expect(tips).toEqual(['txt_server_choose_10']);
    expect([1, 3].map(id => data.checkAutoCreateRole(id))).toEqual([true, false]);
  });

  it.each([
    ['no answer', () => Promise.reject(new Error('away')), 'txt_server_choose_08'],
    ['no JSON', async () => ({ status: 200, text: '<html>' }), 'txt_server_choose_09'],
    ['a group without servers', async () => ({ status: 200, text: '[{"GroupId":1}]' }), 'txt_server_choose_08'],
  ])('%s: a tip and a refusal', async (_, reply, tip) => {
    answer = reply;
    await expect(G_ServerListData.requestServerList(UserData.Instance.openId)).rejects.toBeUndefined();
    expect(tips).toEqual([tip]);
  });

  it('nobody signed in: nothing is asked', async () => {
    UserData.Instance.forgetAccount();
    await expect(G_ServerListData.requestServerList(UserData.Instance.openId)).rejects.toBe('openid');
    expect(urls).toEqual([]);
  });
});

describe('skipped animations', () => {
  it('are never written over what could not be read', async () => {
    let stored = '3,0,,7';
    let reachable = false;
    const skips = new SkipList(async (value, opt) => {
      if (!reachable) throw new Error('away');
      if (opt === 2) stored = value;
      return stored;
    });
    await skips.read();
    await skips.set(5, true);
    expect([skips.list, stored]).toEqual([[5], '3,0,,7']);
    reachable = true;
    await skips.set(7, false);
    expect([skips.list, stored]).toEqual([[3, 5], '3,5']);
    await skips.set(5, true);
    expect(stored).toBe('3,5');
    skips.clear();
    expect(skips.list).toEqual([]);
  });
});
