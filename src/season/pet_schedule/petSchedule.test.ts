import { expect, it } from 'vitest';
import { Sprite } from '../../engine';
import {
  answered,
  part,
  parts,
  pass,
  shows,
  startPlay,
  tap,
  text,
  tipped,
  touch,
  until,
} from '../../game/testing/play';
import { G_PetData } from '../../pet/PetData';
import { openSeason } from '../testing/openSeason';
import { G_SeasonPetScheduleData as data } from './SeasonPetScheduleData';

const play = startPlay();
const WINDOW = 'UI_SeasonPetSchedule';
const CHOICE = 'UI_SeasonPetScheduleChoose';

it('earns score with a placed pet and with spent soul stones, which opens further positions', async () => {
  const commands = ['season 4', 'addpet 2405', 'petoffers 2405 2405 2405'];
  await play.newPlayer({ level: 60, unlocked: 'all', items: { petrune: 5000 }, commands });
  await tap('UI_Main', 'item_season_UImain/root');
  await tap(WINDOW, 'tab_1');
  await tap(WINDOW, 'btn_reward');
  await tipped('无可领取奖励');

  await tap(WINDOW, 'btn_choose');
  await tap(CHOICE, 'pet_head_item/btn_click');
  await shows(CHOICE, '阵');
  await tap(CHOICE, 'pet_head_item/btn_click');
  await pass(0.5);
  expect(data.getPetLineup()).toEqual({});
  play.controls.swallow('SC_SEASON_SILVER_PET_BATTLE_ACK');
  await tap(CHOICE, 'pet_head_item/btn_click');
  await play.reconnected();
  await shows(CHOICE, '阵');
  await tap(CHOICE, 'btn_close');
  await tap(WINDOW, 'btn_reward');
  await tipped('随从正在讨伐boss中');

  const rate = data.getPetOnLineupTotalScore(1004);
  expect([6, 12]).toContain(rate);
  await pass(900);
  play.controls.refuse('CS_SEASON_SILVER_GET_PET_SCORE_REQ');
  await tap(WINDOW, 'btn_reward');
  await pass(0.5);
  expect(data.getScore()).toBe(0);
  await tap(WINDOW, 'btn_reward');
  await tipped('积分领取成功');
  await pass(0.5);
  expect(text(WINDOW, 'txt_current_score')).toBe(String(3 * rate));

  await tap(WINDOW, 'tab_0');
  const isGrey = () =>
    part(WINDOW, 'btn_score_exchange')!
      .all(Sprite)
      .every(({ grey }) => grey);
  expect(isGrey()).toBe(true);
  await answered(G_PetData.requestPetBuy(0));
  expect(data.getSoulScore()).toBe(5000 - G_PetData.petrune);
  await until(() => !isGrey(), 'the exchange to be possible');
  await tap(WINDOW, 'btn_score_exchange');
  await tipped('积分+3000');
  await tap(WINDOW, 'tab_1');
  await pass(0.5);
  expect(parts(WINDOW, 'root_empty')).toHaveLength(3);

  await touch(parts(WINDOW, 'btn_choose')[3]!);
  await tap(CHOICE, 'pet_head_item/btn_click');
  await pass(0.5);
  expect(Object.keys(data.getPetLineup())).toEqual(['4']);
});

it('counts down to the next settlement when the notice comes before the clock is corrected', async () => {
  await openSeason(play, 4, WINDOW);
  await tap(WINDOW, 'tab_1');
  await shows(WINDOW, '后结算讨伐积分');
  play.controls.moveClock(620);
  await play.command('seasonscore 1');
  await pass(60);
  expect(text(WINDOW, 'txt_reward_timer')).toMatch(/^00:03:/);
});

it('warns before a pet of the lineup is dismissed', async () => {
  await play.newPlayer({ level: 60, unlocked: 'all', commands: ['season 4', 'addpet 2405'] });
  await tap('UI_Main', 'item_season_UImain/root');
  await tap(WINDOW, 'tab_1');
  await tap(WINDOW, 'btn_choose');
  await tap(CHOICE, 'pet_head_item/btn_click');
  await shows(CHOICE, '阵');
  await tap(CHOICE, 'btn_close');
  await tap(WINDOW, 'btn_close');
  await tap('UI_Main', 'btn_pet');
  await tap('UI_Pet', 'btn_dismiss');
  await shows('UI_ConfirmDialog', '正在讨伐');
});
