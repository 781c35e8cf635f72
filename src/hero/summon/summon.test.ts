import { expect, it } from 'vitest';
import { heroes } from '../../../content/battle/cast';
import { heroPiece } from '../../../content/hero/heroes.content';
import { Toggle } from '../../engine';
import {
  answered,
  closed,
  dismiss,
  golden,
  opened,
  page,
  part,
  parts,
  pass,
  shows,
  startPlay,
  tap,
  text,
  tipped,
  until,
} from '../../game/testing/play';
import { UserData } from '../../login/UserData';
import { CMD } from '../../net/schema';
import { SuperPageView } from '../../ui/lists/SuperPageView';
import { UIFramework } from '../../ui/page/UIFramework';
import { HeroData } from '../heroes/HeroData';

const play = startPlay();

async function enter(tickets: number): Promise<void> {
  await play.newPlayer({ unlocked: ['heroSummon', 'heroes'], items: { heroDrawTicket: tickets } });
  await tap('UI_Main', 'Btn_hero');
  await tap('UI_Hero', 'btn_pub');
  await opened('UI_DrawHero');
}

it('five tickets give five cards; after ten draws the animation can be skipped', async () => {
  await enter(11);
  await tap('UI_DrawHero', 'btn_details');
  await shows('UI_DrawHeroDetails', '红色品质英雄:0.8%');
  await tap('UI_DrawHeroDetails', 'btn_close');
  await tap('UI_DrawHero', 'toggle');
  await tipped('再抽10次可跳过动画');
  expect(part('UI_DrawHero', 'toggle')!.get(Toggle)!.checked).toBe(false);
  for (const left of [6, 1]) {
    await tap('UI_DrawHero', 'fiveBtn');
    await until(() => part('UI_DrawHero', 'anim_node'), 'the animation');
    expect(page('UI_DrawHeroResult')).toBeUndefined();
    await opened('UI_DrawHeroResult');
    expect(parts('UI_DrawHeroResult', 'item_drawResult')).toHaveLength(5);
    await until(() => part('UI_DrawHeroResult', 'item_drawResult/role'), 'a hero on one of them');
    await dismiss('UI_DrawHeroResult');
    expect(text('UI_DrawHero', 'ticket_5')).toBe(`${left}/5`);
    expect(golden('UI_DrawHero')).toEqual([left < 5 ? 'singleBtn' : 'fiveBtn']);
  }
  expect([text('UI_DrawHero', 'progressLbl'), part('UI_DrawHero', 'center')!.opacity]).toEqual(['10/150', 255]);

  await tap('UI_DrawHero', 'fiveBtn');
  await dismiss('UI_PropsGetWays');
  expect(play.sent(CMD.CS_ROLE_SUMMON_ACTION_REQ)).toBe(2);

  await tap('UI_DrawHero', 'toggle');
  await tap('UI_DrawHero', 'singleBtn');
  await opened('UI_DrawHeroResult', 1);
  await dismiss('UI_DrawHeroResult');
  await answered(UserData.Instance.initSkipAnimData());
  expect(UserData.Instance.skipAnimList).toEqual([1]);

  const carousel = part('UI_DrawHero', 'center')!.get(SuperPageView)!;
  const index = carousel.currentIndex;
  await pass(10);
  expect(carousel.currentIndex).toBe(index + 1);
});

it('the chest pays after 150 draws, and not before', async () => {
  await enter(150);
  await tap('UI_DrawHero', 'btn_box');
  await tap('UI_ExtraReward', 'btn_receive');
  await tipped('额外奖励进度未满');
  for (let draws = 0; draws < 150; draws += 5) void HeroData.Instance.summon(5);
  await answered();
  await tap('UI_ExtraReward', 'btn_receive');
  await dismiss('UI_GetItem');
  await shows('UI_ExtraReward', '0/150');
  const reds = heroes.filter(({ quality }) => quality === 5);
  expect(Math.max(...reds.map(({ id }) => HeroData.Instance.pieceNum(heroPiece(id))))).toBeGreaterThanOrEqual(10);
});

it('the window stays while a summon is under way, and its result comes also when the reply is lost', async () => {
  await enter(1);
  play.controls.swallow('SC_ROLE_SUMMON_ACTION_ACK');
  await tap('UI_DrawHero', 'singleBtn');
  await tap('UI_DrawHero', 'btn_close');
  expect(page('UI_DrawHero')).toBeDefined();
  await opened('UI_DrawHeroResult', 30);
  await dismiss('UI_DrawHeroResult');
  await tap('UI_DrawHero', 'btn_close');
  await closed('UI_DrawHero');
});

it('players who are led elsewhere during the shot see their heroes on the main screen', async () => {
  await enter(1);
  await tap('UI_DrawHero', 'singleBtn');
  await until(() => part('UI_DrawHero', 'anim_node'), 'the shot');
  // A way to more tickets does the same.
  UIFramework.instance.closeAllPop();
  await opened('UI_GetItem');
});
