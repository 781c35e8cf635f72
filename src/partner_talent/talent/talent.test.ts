import { expect, it } from 'vitest';
import type { Items } from '../../../server/features/items';
import { GuideData } from '../../adventure/guide/GuideData';
import { findGuideTarget } from '../../adventure/guide/targets';
import { battleSources } from '../../battle/battleSources';
import { EItemId, GUIDE_KEY } from '../../core/Enums';
import { player } from '../../data/player';
import { Label, Sprite } from '../../engine';
import {
  answered,
  closed,
  dismiss,
  golden,
  opened,
  part,
  parts,
  pass,
  shows,
  startPlay,
  tap,
  text,
  texts,
  tipped,
  touch,
  until,
} from '../../game/testing/play';
import { RoleData } from '../../hero/RoleData';
import { TalentData } from './TalentData';

const play = startPlay();
const ink = () => player.ownNum(EItemId.starInk);

async function enter(items: Items = {}, commands: string[] = []): Promise<void> {
  await play.newPlayer({ level: 70, unlocked: ['chapters', 'talents'], items, commands });
  await tap('UI_Main', 'btn_talent');
  await opened('UI_Talent');
}

it('draws cost ink, then crystals, or a video; a refused draw leaves the window usable, and one whose reply was lost is shown', async () => {
  await enter({ starInk: 50, spar: 500 });
  expect(parts('UI_Talent', 'item_talent_listItem')).toHaveLength(18);
  await tap('UI_Talent', 'btnGet');
  await tap('UI_Talent_Get', 'ten');
  await tap('UI_Talent_Get', 'btnGet');
  await shows('UI_CheckboxTips', '500晶石，领悟10条专精');
  const shownPower = () => Number(text('UI_Main', 'powerNum'));
  const before = shownPower();
  await tap('UI_CheckboxTips', '=确认');
  await until(() => RoleData.Instance.getPower() > before, 'the draw');
  await pass(1);
  // The number behind the windows does not tell what the books are worth either.
  expect(shownPower()).toBe(before);
  await opened('UI_Talent_Summon');
  await pass(0.3);
  expect(shownPower()).toBe(before);
  await pass(2);
  expect(shownPower()).toBe(RoleData.Instance.getPower());
  expect(parts('UI_Talent_Summon', 'item_talent_summon')).toHaveLength(10);
  expect(parts('UI_Talent_Summon', 'isNew')).toHaveLength(TalentData.books.length);
  expect([ink(), RoleData.Instance.rolebase.spar]).toEqual([0, 0]);
  // Without ink the next draw costs crystals.
  await shows('UI_Talent_Summon', '0/200');
  expect(golden('UI_Talent_Summon')).toEqual([]);
  await tap('UI_Talent_Summon', 'btn_close');
  await tap('UI_Talent_Get', 'cost_ink/add');
  await shows('UI_PropsGetWays', '星空墨水');
  await tap('UI_PropsGetWays', 'btn_close');

  await tap('UI_Talent_Get', 'jump');
  await tap('UI_Talent_Get', 'btnFree/btn_share');
  await opened('UI_GetItem_Glyph', 60);
  await dismiss('UI_GetItem_Glyph');
  expect([text('UI_Talent_Get', 'label_remains'), text('UI_Talent_Get', 'minTime')]).toEqual(['1', '189']);

  play.controls.grant(play.roleId, [{ key: EItemId.starInk, value: 40 }]);
  await tap('UI_Talent_Get', 'ten');
  await until(() => ink() === 40);
  play.controls.refuse('CS_ROLE_SUMMON_ACTION_REQ');
  await tap('UI_Talent_Get', 'btnGet');
  await pass(1);
  play.controls.swallow('SC_ROLE_SUMMON_ACTION_ACK');
  await tap('UI_Talent_Get', 'btnGet');
  await play.reconnected();
  await dismiss('UI_GetItem_Glyph');
  expect(ink()).toBe(20);
  await tap('UI_Talent_Get', 'btnGet');
  await opened('UI_GetItem_Glyph');
});

it('the ink that came in place of pieces of complete books is shown with them', async () => {
  const books = Array.from({ length: 72 }, (_, index) => `settalent ${700100 + 100 * index} 25`);
  await enter({ starInk: 200 }, books);
  const before = ink();
  await tap('UI_Talent', 'btnGet');
  await tap('UI_Talent_Get', 'ten');
  await tap('UI_Talent_Get', 'btnGet');
  await opened('UI_Talent_Summon');
  expect(text('UI_Talent_Summon', 'converted')).toBe(`满级专精的书页已转化为星空墨水×${ink() - before + 200}`);
});

it('players who close the draws during the animation see the result at once, and draw again from there', async () => {
  await enter({ starInk: 400 });
  const before = ink();
  await tap('UI_Talent', 'btnGet');
  await tap('UI_Talent_Get', 'ten');
  await tap('UI_Talent_Get', 'btnGet');
  await until(() => ink() === before - 200, 'the first draw');
  await tap('UI_Talent_Get', 'btn_close');
  await opened('UI_Talent_Summon', 0.5);
  await pass(10);
  await tap('UI_Talent_Summon', 'btnGet');
  await until(() => ink() === before - 400, 'the second draw');
});

it('players who are not asked any more read beside the button how many crystals a draw takes', async () => {
  await enter({ starInk: 50, spar: 2600 });
  await tap('UI_Talent', 'btnGet');
  await shows('UI_Talent_Get', '150/20');
  expect(part('UI_Talent_Get', 'item_spar')).toBeUndefined();
  await tap('UI_Talent_Get', 'ten');
  expect(text('UI_Talent_Get', 'item_spar/txt_num')).toBe('500');
  await tap('UI_Talent_Get', 'btnGet');
  await tap('UI_CheckboxTips', 'toggle');
  await tap('UI_CheckboxTips', '=确认');
  await shows('UI_Talent_Summon', '2000');
  await play.grant({ starInk: 50 });
  await shows('UI_Talent_Summon', '1500');
  await tap('UI_Talent_Summon', 'btnGet');
  await until(() => RoleData.Instance.rolebase.spar === 600, 'the second draw');
  await shows('UI_Talent_Summon', '2000');
  expect(part('UI_Talent_Summon', 'btnGet')!.first(Sprite)!.grey).toBe(true);
});

it('a book goes into battle, opens a slot, takes a merged glyph, and stays shown when a better book arrives', async () => {
  await enter({ 790001: 3, 790201: 1 }, ['settalent 700100 4 40', 'settalent 703700 1']);
  await tap('UI_Talent', 'item_talent_slot[2]');
  await tap('UI_Talent_Detail', 'btn_battle');
  await shows('UI_Talent_Detail', '出战中');
  await tap('UI_Talent_Detail', 'btn_close');
  await tap('UI_Talent', 'item_talent_slot[0]');
  await tap('UI_Talent_Detail', 'btn_battle');
  await tap('UI_Talent_Detail', 'btn_next');
  await pass(0.5);
  expect(texts('UI_Talent_Detail', 'title')).toEqual(['烈日审判']);
  await tap('UI_Talent_Detail', 'btn_prev');
  await pass(0.5);
  await tap('UI_Talent_Detail', 'item_talent_info_listItem[1]');
  await tipped('5级解锁');

  await tap('UI_Talent_Detail', 'btn_lvUp');
  await opened('UI_Talent_LvUp');
  play.controls.grant(play.roleId, [{ key: 701800, value: 90 }]);
  await until(() => TalentData.books.length === 3);
  await tap('UI_Talent_LvUp', 'btn_lvUp');
  await shows('UI_Talent_LvUp', '0/50');
  await tap('UI_Talent_LvUp', 'btn_close');
  expect(battleSources.talents()).toEqual([
    { key: 700100, value: 5 },
    { key: 703700, value: 1 },
  ]);
  expect(
    [TalentData.talentActiveSkill(), TalentData.talentPassiveSkill()].map(list => list.map(({ config }) => config.Id)),
  ).toEqual([[700102], [703701]]);

  await tap('UI_Talent_Detail', 'item_talent_info_listItem[1]');
  await opened('UI_Talent_Slot');
  expect(part('UI_Talent_Slot', 'btn_up')).toBeDefined();
  await tap('UI_Talent_Slot', 'btn_merge');
  await tipped('融合完成');
  await tap('UI_Talent_Slot', 'list/=2阶锋刃印记');
  await tap('UI_Talent_Slot', 'btn_up');
  await tipped('替换成功');
  expect(part('UI_Talent_Detail', 'stars')!.children.filter(star => star.active)).toHaveLength(1);
  await tap('UI_Talent_Slot', 'btn_down');
  await until(() => player.ownNum(790002) === 1);

  // Choosing another one before the answer keeps it chosen, though the list moves up.
  play.controls.grant(
    play.roleId,
    [790003, 790004].map(key => ({ key, value: 1 })),
  );
  await tap('UI_Talent_Slot', 'list/=2阶锋刃印记');
  play.line.silence(2);
  await tap('UI_Talent_Slot', 'btn_up');
  await tap('UI_Talent_Slot', 'list/=3阶锋刃印记');
  await shows('UI_Talent_Slot', '卸下');
  expect(texts('UI_Talent_Slot', 'selectNode')).toEqual(['最终增伤\n+2.4%']);

  // An empty slot offers the glyph of the highest level, whatever it does.
  await tap('UI_Talent_Slot', 'btn_close');
  await tap('UI_Talent_Detail', 'item_talent_info_listItem[0]');
  await shows('UI_Talent_Slot', '装备');
  expect(texts('UI_Talent_Slot', 'selectNode')).toEqual(['最终增伤\n+3.6%']);
});

it('a combo of owned books is unlocked, and the main screen’s red point goes out with the last thing to do', async () => {
  const books = [700200, 702000, 703800, 705600];
  await enter(
    {},
    books.map(id => `settalent ${id} 2`),
  );
  await tap('UI_Talent', 'btn_combination');
  await tap('UI_Talent_Combination', 'btn_unlock[0]');
  await tipped('解锁成功');
  const power = RoleData.Instance.getPower();
  await tap('UI_Talent_Combination', 'btn_lvUp');
  await tipped('升级成功');
  await until(() => RoleData.Instance.getPower() > power, 'the power to rise');
  await tap('UI_Talent_Combination', 'btn_lvUp');
  await tipped('条件未达成');
  await tap('UI_Talent_Combination', '=连环拳');
  await tap('UI_Talent_Detail', 'btn_battle');
  await shows('UI_Talent_Detail', '出战中');
  expect(part('UI_Talent_Detail', 'btn_next')).toBeUndefined();
  await tap('UI_Talent_Detail', 'btn_close');
  await tap('UI_Talent_Combination', 'btn_close');
  for (const id of books) await answered(TalentData.talentBookOnBattle(id));
  const dot = () => part('UI_Main', 'item_talent_MainUI/root')!.children.some(node => node.active);
  expect(dot()).toBe(true);
  await tap('UI_Talent', 'btnGet');
  // The ink of a new role pays for single draws only.
  await tap('UI_Talent_Get', 'ten');
  await until(() => !dot());
});

it('the guide leads from the first draw to the first battle book', async () => {
  await play.newPlayer({ level: 70, unlocked: ['talents'] });
  const { mainTalent, talentSummon, talentAward, summonExit, choiceTalent, talentFight, summonOut } = GUIDE_KEY;
  GuideData.Instance.run(72);
  for (const key of [mainTalent, talentSummon, talentAward, summonExit, summonOut, choiceTalent, talentFight]) {
    const { node } = await until(() => GuideData.Instance.nowStepKey === key && findGuideTarget(key), key);
    // A player who taps again while the answer is under way has not turned away.
    if (key === talentAward) play.line.silence(1);
    await touch(node);
    if (key === talentAward) await touch(node);
    await pass(0.5);
  }
  await shows('UI_Talent_Detail', '出战中');
  await closed('UI_Talent_Get');
});

it('the guide to an upgrade points at the book that has the pieces', async () => {
  await enter({}, ['settalent 700100 1 50', 'settalent 701100 1']);
  expect(texts('UI_Talent', 'progressNum').slice(0, 2)).toEqual(['0/10', '50/10']);
  const cell = findGuideTarget(GUIDE_KEY.choiceTalent)!.node;
  expect(cell.find('progressNum')!.get(Label)!.text).toBe('50/10');
});
