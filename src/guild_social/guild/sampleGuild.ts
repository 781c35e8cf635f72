import { enterSampleRole } from '../../adventure/main/sampleRole';
import { EventMgr } from '../../core/EventMgr';
import { TableHelper } from '../../core/TableHelper';
import { TimeMgr } from '../../core/TimeMgr';
import { UserData } from '../../login/UserData';
import { CMD, serverproto } from '../../net/schema';
import { G_GuildData } from './GuildData';

const names =
  '星野的小旅人 爱睡觉的小鹿 MoonlitOtter 南山团子 半糖柚子 夜行海獭 快乐的布丁 拾光刺猬 北海鲸鱼 清欢汤圆'.split(' ');
const guildNames = '晨星骑士公会 远山旅团 麦田守望 猫爪冒险协会 风暴之翼 月下酒馆 萤火之森 橡果小队'.split(' ');
const hour = 3_600_000;

export const sampleGuildId = (index: number): string => String(1200001 + index);

/** Player 0 is the one who is signed in. */
export function samplePlayer(index: number) {
  const heads = TableHelper.getAllRows('HeadCfg');
  return {
    uid: index ? String(index) : UserData.Instance.id,
    nickName: names[index],
    baseLevel: 96 - index * 5,
    jobStage: 12 - index,
    curFightPower: Math.round(1_534_000 / (index + 1)),
    headId: heads[index % heads.length]!.config.Id,
  };
}

function sampleRecord(index: number) {
  const guildBase = {
    guildId: sampleGuildId(index),
    guildName: guildNames[index],
    guildLevel: 10 - index,
    guildExp: 4200,
    banner: index + 1,
    preName: names[(index + 7) % names.length],
    fightingPower: Math.round(5_880_000 / (index + 1)),
    rank: index + 1,
  };
  const guildInfo = serverproto.GuildInfo.create({
    guildBase,
    slogan: '勇士们，踏上征程！寻找志同道合者，共铸辉煌！',
    notice: '每天记得做任务、砍一刀，周末的公会战一个都不能少。',
    joinType: 1,
    joinLevel: index === 2 ? 500 : 20,
  });
  const member = names.map((_, i) =>
    serverproto.GuildMember.create({
      base: { uid: samplePlayer(i).uid, title: [2, 1][i] ?? 0, playerInfo: samplePlayer(i) },
      offlineTime: i % 3 ? TimeMgr.Instance.serverTimeSec - i ** 3 * 1500 : 0,
      dailyContribute: 600 - i * 50,
      totalContribute: 23_400 - i * 2300,
    }),
  );
  return { guildInfo, member, memberCount: member.length };
}

/** For pictures: a role that leads a guild, with made-up answers in place of the server's. */
export function enterSampleGuild(): void {
  enterSampleRole(true);
  const now = TimeMgr.Instance.serverTime;
  const cutLog = [812, 655, 390, 301].map((cutPrice, i) => ({ uid: i + 1, cutPrice, buy: i === 2 }));
  G_GuildData.own = {
    ...sampleRecord(3),
    roleGuild: serverproto.RoleGuild.create({ guildMoney: 1800, guildActive: { rewardLevel: 1 } }),
    activePoint: 380,
    druidShopData: serverproto.GuildDruidShop.create({ goodsId: 1, price: 730, endTime: now + 3_725_000, cutLog }),
  };
  const fillList = async () => {
    const guilds = new Map(guildNames.map((_, i) => [sampleGuildId(i), sampleRecord(i)]));
    G_GuildData.list = { total: guilds.size, guilds, selfGuildRank: 4 };
  };
  G_GuildData.requestGuildList = G_GuildData.requestGuildInfo = fillList;
  G_GuildData.isGuildApplied = id => id === sampleGuildId(1);
  G_GuildData.requestGuildApplyList = async () => {
    G_GuildData.applicants = [5, 6, 7, 8].map(i => serverproto.PlayerBriefInfo.create(samplePlayer(i)));
  };
  G_GuildData.requestGuildLogList = async () =>
    [1, 4, 3, 1, 2, 6, 5, 1, 1, 1].map((eventType, i) =>
      serverproto.GuildLog.create({
        eventType,
        opName: names[i],
        beOpName: names[9 - i],
        eventTime: Date.UTC(2026, 2, 4, 12) - i * 5.3 * hour,
      }),
    );

  const tasks = [
    [10006, 0, 0],
    [10001, 2, 50],
    [10002, 1, 100],
    [10003, 0, 128],
    [10004, 0, 128],
    [10005, 0, 128],
  ].map(([taskId, state, value]) => ({ taskId, state, taskType: serverproto.TaskType.Guild, progress: [{ value }] }));
  EventMgr.Instance.NetEvent.Dispatch(
    CMD.SC_TASK_CHANGE_NTF,
    serverproto.SCTaskChangeNtf.create({ taskChangeList: tasks }),
  );
}
