import { TimeMgr } from '../../core/TimeMgr';
import { UserData } from '../../login/UserData';
import { serverproto } from '../../net/schema';
import { G_GuildData } from '../guild/GuildData';
import { enterSampleGuild } from '../guild/sampleGuild';
import { sampleBrief } from '../rank/samplePlayers';
import { G_HerosCanyonData } from './HerosCanyonData';

function sampleGuild(own: boolean): serverproto.CrossGuildBattleGuildData {
  const uids = Array.from({ length: own ? 15 : 18 }, (_, i) =>
    own && i === 4 ? UserData.Instance.id! : `${own ? 70 : 80}${i + 10}`,
  );
  const fallen = own ? [6, 11] : [1, 2, 3, 9, 12];
  const slots = uids.map((uid, i) => ({
    uid,
    hp: fallen.includes(i) ? 0 : [1000, 400, 730][i % 3],
    maxhp: 1000,
    lives: fallen.includes(i) ? 0 : 3 - (i % 3),
    flag: (i * (own ? 7 : 5)) % 22,
    battlesNumber: (i + 1) % 3,
  }));
  const slot = (from: number, to?: number) => ({ members: slots.slice(from, to) });
  return new serverproto.CrossGuildBattleGuildData({
    guildId: own ? G_GuildData.__selfGuildId__ : 2,
    guildName: own ? '远山旅团' : '风暴之翼',
    guildFlag: own ? 2 : 5,
    serviceName: own ? '初见森林' : '微风平原',
    members: uids.map((uid, i) => ({ uid, briefInfo: { ...sampleBrief((i + (own ? 0 : 3)) % 8), uid } })),
    fieldData: { Captain: slot(0, 1), Iron: slot(1, 4), Horse: slot(4, 8), Outpost: slot(8) },
  });
}

/** For pictures: the second day of a war, in which the enemy's iron mine has fallen. */
export function enterSampleWar(): void {
  enterSampleGuild();
  const { CGBS_Fight } = serverproto.CrossGuildBattleState;
  G_HerosCanyonData.setActivityData(6001, 2, CGBS_Fight, TimeMgr.Instance.serverTimeSec + 120_000);
  G_HerosCanyonData.setBattleRoomData(1, [sampleGuild(true), sampleGuild(false)]);
  G_HerosCanyonData.setGiftData(new serverproto.GiftShopData({ buy: [{ goodsId: 600001, count: 1 }] }));
}
