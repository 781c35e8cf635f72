import { G_ServerListData } from './ServerListData';
import { readServerList } from './serverEntries';

const player = 'shots';

/** id, name, group, state, and what the player has there: name, level, head, frame, hours since the last login. */
const servers: [number, string, number, number, ...([string, number, number, number, number] | [])][] = [
  [12, '萤火湖畔', 2, 0],
  [11, '松果集市', 2, 0, '星野的小旅人', 160, 404, 305, 2],
  [10, '晴岚草原', 2, 1],
  [9, '风车小镇', 2, 0, '摘星的猫', 87, 409, 302, 50],
  [8, '月见山谷', 2, 0],
  [7, '铃铛海岸', 2, 1, '奶油蘑菇', 45, 401, 300, 400],
  [6, '棉花糖云', 2, 0],
  [4, '琥珀矿坑', 1, 2],
  [3, '蜂蜜森林', 1, 1],
  [2, '白帆港', 1, 0],
  [1, '晨光港', 1, 3],
];

/** A list of servers as a player with three roles sees it. */
export function showSampleServers(): void {
  const groups = [2, 1].map(group => ({
    GroupId: group,
    Regin: group === 2 ? '11-20服' : '1-10服',
    ServerList: servers
      .filter(([, , of]) => of === group)
      .map(([id, name, , state, NickName, Level, HeadIcon, HeadFrame, hours]) => ({
        ServerId: id,
        ...(NickName && { Openid: player, NickName, Level, HeadIcon, HeadFrame, RecordTime: 1e9 - hours! * 3600 }),
        Server: {
          Ip: '127.0.0.1',
          Port: [1],
          ServerName: `${id}服 ${name}`,
          STimeStamp: id * 1000,
          Invisible: 0,
          State: state,
        },
      })),
  }));
  G_ServerListData.clear();
  G_ServerListData.build(readServerList(groups, player));
}
