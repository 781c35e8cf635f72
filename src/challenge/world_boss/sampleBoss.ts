import { enterSampleRole } from '../../adventure/main/sampleRole';
import { TimeMgr } from '../../core/TimeMgr';
import { enterSampleGuild, sampleGuildId } from '../../guild_social/guild/sampleGuild';
import { serverproto } from '../../net/schema';
import { G_WorldBossData } from './WorldBossData';

const guildBoss = {
  curShield: 4_920_000,
  guildBase: { guildId: sampleGuildId(3), guildName: '猫爪冒险协会', banner: 4 },
  guildPre: {
    heroId: 110004,
    nickName: '爱睡觉的小鹿',
    curMount: 101,
    curPet: { configId: 2301, level: 30 },
    curCard: [40001, 30002, 20001].map((configId, i) => ({ configId, level: 1, stage: 7 - 2 * i })),
  },
};

/** For pictures: the dragon, or the leader of the player's own guild, in the afternoon. */
export function enterSampleBoss(ownGuildDefends = false): void {
  if (ownGuildDefends) enterSampleGuild();
  else enterSampleRole(true);
  const rewardTime = TimeMgr.Instance.serverTime + 47_049_000;
  const boss = { bossId: 100001, initHp: 41e6, curHp: 23_370_000, rewardTime, ...(ownGuildDefends && guildBoss) };
  const role = { battleCount: 1, battleTotal: 3, shieldTotal: 1 };
  G_WorldBossData.setBossData(new serverproto.WorldBossData(boss), new serverproto.RoleWBoss(role));
}
