import { expect, it } from 'vitest';
import { ScrollView } from '../../engine';
import { answered, opened, part, pass, shows, startPlay, text, texts, tipped } from '../../game/testing/play';
import { CMD, serverproto } from '../../net/schema';
import { openUI } from '../../ui/page/opening';
import { G_RankData } from './RankData';

const { RankType } = serverproto;
const play = startPlay();

async function openRank(type: serverproto.RankType): Promise<void> {
  void openUI('UI_Rank', type);
  await opened('UI_Rank');
  await pass(1);
}

async function scrollToEnd(): Promise<void> {
  part('UI_Rank', 'scrollView')!.get(ScrollView)!.scrollToBottom(0.5);
  await pass(1);
}

const lastPlace = () => Math.max(...texts('UI_Rank', 'item_rank/txt_rank').map(Number));

it('asks once for each further page of the arena, when the list is dragged to its end', async () => {
  await play.newPlayer({ level: 18, unlocked: ['arena'] });
  await openRank(RankType.Rank_No);
  expect(texts('UI_Rank', 'root_rank_self')).toEqual(['未上榜', '我的排名', '0']);
  expect(texts('UI_Rank', 'item_rankTowerTop1/nickname')).toEqual([text('UI_Rank', 'item_rank/txt_name')]);
  await scrollToEnd();
  expect([lastPlace() <= 21, play.sent(CMD.CS_ARENA_RANK_LIST_REQ)]).toEqual([true, 2]);

  play.controls.refuse('CS_ARENA_RANK_LIST_REQ');
  await scrollToEnd();
  expect([lastPlace(), play.sent(CMD.CS_ARENA_RANK_LIST_REQ)]).toEqual([40, 3]);
});

it('calls nobody unranked before the ranking has come', async () => {
  await play.newPlayer({ level: 18, unlocked: ['arena'] });
  play.controls.swallow('SC_ARENA_RANK_LIST_ACK');
  await openRank(RankType.Rank_No);
  expect(part('UI_Rank', 'txt_rank_none')).toBeUndefined();
  await shows('UI_Rank', '未上榜');
});

it('shows levels for the adventure, and tells why the tower has no ranking', async () => {
  await play.newPlayer();
  await openRank(RankType.Risk_Battle);
  expect(text('UI_Rank', 'item_rank/txt_score')).toMatch(/\n\d+-\d+$/);
  await openRank(RankType.Tower);
  await tipped('获取排行榜失败,错误码1');
  await shows('UI_Rank', '层数');
  expect(part('UI_Rank', 'item_rank')).toBeUndefined();
});

it('appends pages to the cache, also one whose reply was lost, and keeps it after a refusal', async () => {
  await play.newPlayer();
  const load = (page: number) => answered(G_RankData.requestRankData(RankType.Risk_Battle, page));
  expect([await load(1), await load(2), await load(0)]).toEqual([true, true, false]);
  play.controls.swallow('SC_PLAYER_RANK_ACK');
  const lost = G_RankData.requestRankData(RankType.Risk_Battle, 3);
  await play.reconnected();
  expect(await answered(lost)).toBe(true);
  expect(G_RankData.getData(RankType.Risk_Battle)!.rank.map(({ rank }) => rank)).toEqual(
    Array.from({ length: 60 }, (_, i) => i + 1),
  );
});
