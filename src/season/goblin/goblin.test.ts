import { expect, it } from 'vitest';
import {
  closed,
  crystals,
  dismiss,
  opened,
  part,
  parts,
  pass,
  shows,
  startPlay,
  tap,
  text,
  touch,
} from '../../game/testing/play';
import { G_SeasonGoblinData as data } from './SeasonGoblinData';

const play = startPlay();
const WINDOW = 'UI_Season_Goblin';

async function enter(seasonId: number): Promise<void> {
  await play.newPlayer({
    level: 60,
    unlocked: 'all',
    items: { spar: 5000 },
    commands: [`season ${seasonId}`],
  });
  await tap('UI_Main', 'item_season_UImain/root');
  await shows(WINDOW, '第1层');
}

async function takeReward(): Promise<void> {
  await opened('UI_GetItem');
  await dismiss('UI_GetItem');
}

it('counts what the black market takes, and gives its free pack once a day', async () => {
  await enter(1003);
  expect(part(WINDOW, 'tab_2')).toBeUndefined();
  await tap(WINDOW, 'tab_1');
  const before = crystals();
  // The question does not wait for the line: it would come while the player confirms another one.
  play.line.silence(2);
  await tap(WINDOW, 'btn_pay');
  await opened('UI_ShopBuyConfim', 0.5);
  await tap('UI_ShopBuyConfim', 'btn_confim');
  await takeReward();
  expect(data.sparCount).toBeGreaterThan(0);
  expect(data.sparCount).toBe(before - crystals());

  expect(data.isHaveFreeReward()).toBe(true);
  expect(parts(WINDOW, 'layout_original'), 'former prices').toHaveLength(parts(WINDOW, 'btn_pay').length - 1);
  await tap(WINDOW, '=免费');
  await takeReward();
  expect([data.isHaveFreeReward(), part(WINDOW, '=免费'), part(WINDOW, 'sell')]).toEqual([false, undefined, undefined]);

  await tap(WINDOW, 'tab_3');
  await tap(WINDOW, 'btn_free');
  await takeReward();
  expect(data.rdpCheckEntrance(), 'the red point after all that is free').toBe(false);

  // The question whether to buy goes with the season, too.
  await tap(WINDOW, 'tab_1');
  await tap(WINDOW, 'btn_pay');
  await opened('UI_ShopBuyConfim');
  await play.command('season 2');
  await closed(WINDOW);
  await closed('UI_ShopBuyConfim');
});

it('pays six tiers and the chest, also after a refusal and a lost reply', async () => {
  await enter(1015);
  await play.command('seasonscore 10200');
  const claim = (tier: number) => touch(parts(WINDOW, 'receive')[6 - tier]!);
  play.controls.refuse('CS_SEASON_SPAR_GET_SCORE_REWARD_REQ');
  await claim(1);
  await pass(0.5);
  expect(text(WINDOW, 'progress_curr')).toBe('0');
  play.controls.swallow('SC_SEASON_SPAR_GET_SCORE_REWARD_ACK');
  await claim(1);
  await play.reconnected();
  await takeReward();
  expect(text(WINDOW, 'progress_curr')).toBe('1');
  for (const tier of [2, 3, 4, 5, 6]) {
    await claim(tier);
    await takeReward();
  }
  await tap(WINDOW, 'btn_box');
  await tap('UI_SeasonScheduleSpecialReward', 'btn_rewards');
  await takeReward();
  await shows(WINDOW, '2/8');
  await shows(WINDOW, '10200/10500');
});
