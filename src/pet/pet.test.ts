import { describe, expect, it } from 'vitest';
import { G_LootDropAdventureMgr } from '../adventure/field/LootDropAdventureMgr';
import { GuideData } from '../adventure/guide/GuideData';
import { battleSources } from '../battle/battleSources';
import { EItemId } from '../core/Enums';
import { TableHelper } from '../core/TableHelper';
import { player } from '../data/player';
import { Label } from '../engine';
import {
  answered,
  closed,
  crystals,
  dismiss,
  golden,
  opened,
  type PlayerOptions,
  page,
  part,
  parts,
  pass,
  screen,
  shows,
  startPlay,
  tap,
  tapAt,
  text,
  texts,
  tipped,
  until,
} from '../game/testing/play';
import { RoleData } from '../hero/RoleData';
import { CMD } from '../net/schema';
import { openUI } from '../ui/page/opening';
import { G_PetData } from './PetData';
import { samplePets } from './samples';

const play = startPlay();
const pet = (petId: number) => G_PetData.getPetDataByPetId(petId)!;
const slot = (index: number) => `pet_list_grid[${index}]`;
const adding = (...pets: string[]) => pets.map(words => `addpet ${words}`);

async function openPets(options: PlayerOptions): Promise<void> {
  await play.newPlayer({ unlocked: ['pets', 'petHelp', 'petSummon', 'petReroll', 'petAwakening'], ...options });
  await tap('UI_Main', 'btn_pet');
  await opened('UI_Pet');
}

async function confirm(words: string): Promise<void> {
  await shows('UI_ConfirmDialog', words);
  await tap('UI_ConfirmDialog', 'btn_confirm');
}

describe('collecting', () => {
  it('a newcomer summons a pet, fields it and raises it', async () => {
    await openPets({ items: { petexp: 100, petrune: 100 }, commands: ['petoffers 2101 0 2202'] });
    await shows('UI_Pet', '当前没有任何随从');
    expect(parts('UI_Pet', 'pet_info/btn_reset')).toEqual([]);
    await tap('UI_Pet', 'btn_summon');
    await tap('UI_PetSummon', 'btn_choose[1]');
    await tap('UI_PetSummon', 'pet_summon_info/btn_buy');
    await shows('UI_PetSummonResult', '豆包');
    await dismiss('UI_PetSummonResult');
    // The empty position between the offers does not shift the mark.
    expect([0, 1].map(i => texts('UI_PetSummon', `pet_summon_grid[${i}]`))).toEqual([['新'], ['已召唤']]);
    await tap('UI_PetSummon', 'btn_choose[0]');
    await tap('UI_PetSummon', 'pet_summon_info/btn_buy');
    await shows('UI_PropsGetWays', '灵魂石');
    await tap('UI_PropsGetWays', 'btn_close');
    await tap('UI_PetSummon', 'btn_close');

    const power = RoleData.Instance.getPower();
    await tap('UI_Pet', 'btn_on_battle');
    await shows('UI_Pet', '下阵');
    await tap('UI_Pet', 'btn_level_up');
    await shows('UI_Pet', '护甲+2.2%');
    expect([player.ownNum(EItemId.petexp), player.ownNum(EItemId.petrune), texts('UI_Pet', slot(0))]).toEqual([
      60,
      20,
      ['2级', '阵'],
    ]);
    expect(RoleData.Instance.getPower()).toBeGreaterThan(power);
    expect(battleSources.pet()).toMatchObject({ configId: 2202, level: 2 });
    await until(() => G_LootDropAdventureMgr.getNpcPet()?.configId === 2202, 'the pet on the field');
    expect(golden('UI_Pet')).toEqual([]);
    await tap('UI_Pet', 'btn_level_up');
    await opened('UI_PropsGetWays');
    await play.grant({ petexp: 100 });
    expect(golden('UI_Pet')).toEqual(['btn_level_up']);
    expect([play.sent(CMD.CS_PET_BUY_REQ), play.sent(CMD.CS_PET_LEVEL_UP_REQ)]).toEqual([1, 1]);
  });

  it('full slots refuse a purchase until one is bought or a pet is dismissed; a locked pet stays', async () => {
    const commands = [...adding('2301 50', '2101', '2101', '2101', '2101'), 'petoffers 2102 2103 2104'];
    await openPets({ items: { spar: 1000, petrune: 100 }, commands });
    await tap('UI_Pet', 'btn_summon');
    await tap('UI_PetSummon', 'pet_summon_info/btn_buy');
    await tipped('随从位已满');
    expect(golden('UI_PetSummon')).toEqual([]);
    await tap('UI_PetSummon', 'btn_close');
    await tap('UI_Pet', 'btn_dismiss');
    await shows('UI_ConfirmDialog', '升级消耗请先重置取回');
    expect(golden('UI_ConfirmDialog')).toEqual([]);
    await tap('UI_ConfirmDialog', 'btn_cancel');
    const before = crystals();
    await tap('UI_Pet', slot(5));
    await confirm('100');
    await until(() => text('UI_Pet', 'txt_cost') === '200', 'the price of the next slot');

    await tap('UI_Pet', 'btn_reset');
    await confirm('x61250');
    await dismiss('UI_GetItem');
    const shown = ['currency_exp', 'pet_info/txt_level'].map(path => text('UI_Pet', path));
    expect([before - crystals(), ...shown]).toEqual([200, '61250', '1级']);

    await tap('UI_Pet', slot(2));
    await tap('UI_Pet', 'btn_lock');
    await tap('UI_Pet', 'btn_dismiss');
    await tipped('已锁定');
    await tap('UI_Pet', 'btn_unlock');
    await tap('UI_Pet', 'btn_dismiss');
    await shows('UI_ConfirmDialog', '突破消耗的材料不会返还，是否继续？');
    await confirm('x480');
    await dismiss('UI_GetItem');
    expect([G_PetData.getOwnsPetIds(), player.ownNum(EItemId.petexp), text('UI_Pet', 'txt_name')]).toEqual([
      [1, 2, 4, 5],
      61730,
      '火尾',
    ]);
  });

  it('walking on asks before a legendary pet is left, and the shop works again after a lost reply', async () => {
    await openPets({ host: 'wechat', items: { petrune: 100 }, commands: ['petoffers 2101 2404 2102'] });
    await tap('UI_Pet', 'btn_summon');
    await tap('UI_PetSummon', 'btn_refresh');
    play.controls.swallow('SC_PET_CHANGE_NTF');
    play.controls.swallow('SC_PET_REFRESH_ACK');
    await confirm('传说');
    await play.reconnected();
    await shows('UI_PetSummon', '90');
    const [first] = G_PetData.getSummmonRefreshPets();
    expect(text('UI_PetSummon', 'txt_name')).toBe(TableHelper.getConfig('PetCfg', first!.configId)!.Name);

    // A free step asks, too, and before the video.
    await play.command('petoffers 2101 2501 2102');
    await tap('UI_PetSummon', 'btn_share');
    await shows('UI_ConfirmDialog', '传说');
    await tap('UI_ConfirmDialog', 'btn_cancel');
    await pass(40);
    expect(G_PetData.getSummmonRefreshPets()[1]!.configId).toBe(2501);
    // A paid step while the video loads, however slowly, would meet others, which the free one then leaves behind.
    let finish = () => {};
    play.platform!.simulator.busy = new Promise<void>(resolve => (finish = resolve));
    await tap('UI_PetSummon', 'btn_share');
    await confirm('传说');
    await pass(12);
    await tap('UI_PetSummon', 'btn_refresh');
    await tipped('正在加载，请稍候');
    play.line.silence(2);
    finish();
    await pass(1);
    // Nor can a pet be bought that the free step may have left behind.
    expect(part('UI_PetSummon', 'UI_Mask')).toBeDefined();
    // But the player may leave.
    const { x, y } = screen.centre(part('UI_PetSummon', 'btn_close')!);
    await tapAt(x, y);
    expect(page('UI_PetSummon')).toBeUndefined();
    await tap('UI_Pet', 'btn_summon');
    await shows('UI_PetSummon', '免费次数：2/3', 60);
    await tap('UI_PetSummon', 'btn_total_choose');
    await tap('UI_PetSummonTotalChoose', 'pet_head_item[3]');
    await tap('UI_PetSummonTotalChoose', 'btn_confirm');
    await shows('UI_PetSummon', '再遇见6次神话随从，必得金鬃');
    await tap('UI_PetSummon', 'btn_probability');
    await opened('UI_PetSummonProbability');
    expect([player.ownNum(EItemId.petrune), texts('UI_PetSummonProbability', 'txt_value').join()]).toEqual([
      90,
      '49.98%,28.01%,16%,5.81%,0.2%',
    ]);
  });

  it('asks players without a pet before their stones for the first one run out', async () => {
    await openPets({ items: { petrune: 60 }, commands: ['petoffers 2201 2202 2203'] });
    await tap('UI_Pet', 'btn_summon');
    expect(golden('UI_PetSummon')).toEqual([]);
    // The first affordable pet is chosen.
    await play.command('petoffers 2201 2102 2103');
    expect(golden('UI_PetSummon')).toEqual(['btn_buy']);
    await tap('UI_PetSummon', 'btn_refresh');
    await until(() => player.ownNum(EItemId.petrune) === 50, 'the next offers');
    await play.command('petoffers 2101 2102 2103');
    await tap('UI_PetSummon', 'btn_refresh');
    await until(() => player.ownNum(EItemId.petrune) === 40, 'the next offers');
    // Also where none of the pets on offer is affordable.
    await play.command('petoffers 2201 2202 2203');
    await tap('UI_PetSummon', 'btn_refresh');
    await shows('UI_ConfirmDialog', '你还没有随从');
    await tap('UI_ConfirmDialog', 'btn_cancel');
    await play.command('petoffers 2101 2102 2103');
    await tap('UI_PetSummon', 'pet_summon_info/btn_buy');
    await dismiss('UI_PetSummonResult');
    expect(player.ownNum(EItemId.petrune)).toBe(10);
  });

  it('shows a pet to buy, not the one just bought, when the finger leads back to the summons', async () => {
    await openPets({ items: { petrune: 100 }, commands: ['petoffers 2101 2102 2103'] });
    const summonOne = async () => {
      await tap('UI_Pet', 'btn_summon');
      await tap('UI_PetSummon', 'pet_summon_info/btn_buy');
      await dismiss('UI_PetSummonResult');
      await tap('UI_PetSummon', 'btn_close');
    };
    await summonOne();
    await tap('UI_Pet', 'btn_close');
    void GuideData.Instance.run(9);
    await pass(1);
    await tap('UI_Main', 'btn_pet');
    await summonOne();
    expect(G_PetData.getOwnsPetIds()).toHaveLength(2);
    // Without the finger, the shop shows the pet that was bought.
    await tap('UI_Pet', 'btn_summon');
    expect(golden('UI_PetSummon')).toEqual([]);
  });

  it('a combo turns green once its last kind was obtained, also when that pet has gone', async () => {
    await openPets({ commands: adding('2101', '2102', '2104') });
    const bonusColor = async () => {
      await tap('UI_Pet', 'btn_combo');
      await shows('UI_PetCombo', '农场小分队');
      const { color } = part('UI_PetCombo', 'txt_value')!.get(Label)!;
      await tap('UI_PetCombo', 'btn_close');
      return color;
    };
    expect(await bonusColor()).toBe('#a2734a');
    await play.grant({ 2105: 1 });
    await tap('UI_Pet', slot(0));
    await tap('UI_Pet', 'btn_dismiss');
    await confirm('x480');
    await dismiss('UI_GetItem');
    expect([G_PetData.getPetByConfigId(2105), await bonusColor()]).toEqual([undefined, '#00ab65']);
  });
});

describe('growing', () => {
  it('a twin gives its stars and one, up to the limit, and the pet stays chosen', async () => {
    await openPets({ commands: adding('2501', '2301 1 34', '2301 1 3', '2301 1 2', '2301') });
    await tap('UI_Pet', slot(1));
    await tap('UI_Pet', 'btn_break_through');
    await tap('UI_PetBreakThrough', 'btn_break_through');
    await tipped('请先选择随从');
    for (const [question, gain, before, after] of [
      ['已突破3', '6%', '54%', '60%'],
      ['失去被吞噬随从的1次突破', '3%', '60%', '63%'],
    ] as const) {
      await tap('UI_PetBreakThrough', 'root_choose_list/pet_head_item[0]');
      await shows('UI_PetBreakThrough', `护甲+${before} (+${gain})`);
      await tap('UI_PetBreakThrough', 'btn_break_through');
      await confirm(question);
      await confirm('x2400');
      await dismiss('UI_GetItem');
      expect(texts('UI_PetBreakThroughResult', 'root_attributes').slice(-2)).toEqual([`+${before}`, `+${after}`]);
      await dismiss('UI_PetBreakThroughResult');
    }
    await shows('UI_PetBreakThrough', '当前随从突破已满');
    expect([pet(2).starLevel, G_PetData.petChoosedId, G_PetData.getOwnsPetIds()]).toEqual([40, 2, [1, 2, 5]]);
  });

  it('a wash keeps the locked passives, and its result waits over a new login', async () => {
    await openPets({ items: { washWater: 100, washLock: 100 }, commands: adding('2405 1 9') });
    const before = pet(1).passiveAtt;
    await tap('UI_Pet', 'btn_on_battle');
    await until(() => G_PetData.rdpCheckPetEntrace(), 'a red point for the wash');
    await tap('UI_Pet', 'btn_passive_skills_wash');
    for (let lock = 0; lock < 4; lock++) await tap('UI_PetPassiveWash', 'btn_lock');
    await tipped('至少要留下一个');
    await tap('UI_PetPassiveWash', 'btn_unlock');
    await tap('UI_PetPassiveWash', 'btn_wash');
    await shows('UI_PetPassiveWash', '洗练结果');
    const result = pet(1).washPassiveAtt;
    expect([player.ownNum(EItemId.washWater), player.ownNum(EItemId.washLock), result.slice(1, 3)]).toEqual([
      80,
      60,
      before.slice(1, 3),
    ]);
    expect(result).not.toEqual(before);

    await play.signIn();
    await tap('UI_Main', 'btn_pet');
    await tap('UI_Pet', 'btn_passive_skills_wash');
    await tap('UI_PetPassiveWash', 'btn_passive_confirm');
    await tap('UI_PetPassiveWashConfirm', 'btn_check_tips');
    await tap('UI_PetPassiveWashConfirm', 'btn_confirm');
    await tap('UI_PetPassiveWash', 'btn_wash');
    expect(pet(1).passiveAtt).toEqual(result);
    // Only the question before keeping was turned off.
    await tap('UI_PetPassiveWash', 'btn_passive_cancel');
    await shows('UI_PetPassiveWashConfirm', '放弃');
    await tap('UI_PetPassiveWashConfirm', 'btn_cancel');
    await tap('UI_PetPassiveWash', 'btn_passive_confirm');
    await until(() => part('UI_PetPassiveWash', 'btn_wash'), 'the result to be kept');

    // Locks cost crystals, and the next pet has none.
    await tap('UI_PetPassiveWash', 'btn_lock');
    await tap('UI_PetPassiveWash', 'btn_close');
    await tap('UI_Pet', 'btn_passive_skills_wash');
    await opened('UI_PetPassiveWash');
    expect(part('UI_PetPassiveWash', 'btn_unlock')).toBeUndefined();
  });

  it('rank 5 changes the skill, and rank 10 holds the player until a passive is chosen', async () => {
    await openPets({ items: { awakenFeather: 300 }, commands: adding('2405 1 6 4', '2401 1 5 9') });
    await tap('UI_Pet', 'btn_awaken');
    await opened('UI_PetAwaken');
    const rank = text('UI_PetAwaken', 'txt_awaken_level');
    await tap('UI_PetAwaken', 'btn_awaken');
    await shows('UI_PetAwakenResult', '技能强化');
    await pass(1);
    await dismiss('UI_PetAwakenResult');
    expect(text('UI_PetAwaken', 'txt_awaken_level')).not.toBe(rank);
    await tap('UI_PetAwaken', 'btn_detail');
    await tap('UI_PetAwakenDetail', 'activity_tab_2');
    expect(texts('UI_PetAwakenDetail', 'txt_actived')).toHaveLength(1);
    await tap('UI_PetAwakenDetail', 'btn_close');
    await tap('UI_PetAwaken', 'btn_close');
    await shows('UI_Pet', '猛虎扑·觉醒');
    // The five ranks have cost 300, of which a dismissal returns 80%.
    await tap('UI_Pet', 'btn_dismiss');
    await shows('UI_ConfirmDialog', 'x240');
    await tap('UI_ConfirmDialog', 'btn_cancel');

    await tap('UI_Pet', slot(1));
    await tap('UI_Pet', 'btn_on_battle');
    await until(() => G_PetData.rdpCheckPetEntrace(), 'a red point for the rank');
    await tap('UI_Pet', 'btn_awaken');
    await tap('UI_PetAwaken', 'btn_awaken');
    const choice = 'UI_PetAwakenAttributeChoose';
    await opened(choice);
    await play.signIn();
    await tap('UI_Main', 'btn_pet');
    await tap(choice, 'btn_confirm');
    await tipped('请先选择');
    await expect(dismiss(choice)).rejects.toThrow();
    const { attId } = pet(2).wakePassiveArr[1]!;
    await tap(choice, 'pet_passive_item[1]');
    play.controls.swallow('SC_PET_CHANGE_NTF');
    play.controls.swallow('SC_PET_WAKE_CHOSE_ATT_ACK');
    await tap(choice, 'btn_confirm');
    await play.reconnected();
    await closed(choice);
    expect([pet(2).passiveAtt[4]?.attId, G_PetData.getPetStartLevelLimit(2)]).toEqual([attId, 50]);
    expect(parts('UI_Pet', 'root_attribute')).toHaveLength(5);
  });
});

describe('assisting', () => {
  const grid = (pos: number) => `PetHelpGrid_${pos}/btn_click`;
  const xOf = (pos: number) => part('UI_PetHelp', `PetHelpGrid_${pos}`)!.x;

  it('three pets with 16 stars make stage 5; the ring turns the shorter way; a refusal leaves the lineup', async () => {
    await openPets({ level: 280, commands: adding('2405 1 7', '2405', '2305 1 5', '2201 1 4', '2101') });
    await tap('UI_Pet', 'btn_battle_help');
    for (const pos of [0, 1, 2]) {
      // The golden point of the button leads on to an empty position, and from there to a pet that can take it.
      expect(parts('UI_PetHelp', 'sp_add/item_redpoint').length).toBeGreaterThan(0);
      await tap('UI_PetHelp', grid(pos));
      await until(() => part('UI_PetHelpChoose', 'pet_help_choose_item[0]/item_redpoint'), 'the hint');
      if (!pos) {
        await play.command(adding('2102')[0]!);
        await until(() => parts('UI_PetHelpChoose', 'pet_help_choose_item').length > 5, 'the pet that has just come');
      }
      // A tap on a passive that is still to be learned chooses the pet like one anywhere else.
      await tap('UI_PetHelpChoose', pos ? 'pet_passive_item[3]' : 'pet_head_item[0]');
      await tap('UI_PetHelpChoose', 'btn_confirm');
      await until(() => G_PetData.getPetHelpLine(pos), 'the pet to assist');
    }
    expect(G_PetData.getRolePet()!.helpLineup).toEqual([1, 3, 4, 0, 0]);
    for (const words of ['助战等级：5级', '24%', '吸血3级']) await shows('UI_PetHelp', words);

    await tap('UI_PetHelp', grid(4));
    const way: number[] = [];
    await until(() => way.push(xOf(4)) && Math.abs(xOf(4)) < 1, 'the ring to turn');
    expect([way.length > 1, Math.min(...way) > -1]).toEqual([true, true]);
    await tipped('角色达到400级');

    await answered(expect(G_PetData.requestPetHelp(4, 5, 1)).rejects.toThrow());
    expect(G_PetData.isPetOnHelp(5)).toBe(false);
    await tap('UI_PetHelp', 'btn_switch_1');
    await shows('UI_PetHelp', '啸山');
    await tap('UI_PetHelp', 'btn_offline');
    await shows('UI_PetHelp', '助战等级：3级');
    expect(page('UI_PetHelpChoose')).toBeUndefined();
  });

  it('another player’s pets are shown without actions, also when the player’s own have the same ids', async () => {
    await openPets({ commands: adding('2101', '2102') });
    void openUI('UI_RolePet', '7', 1, JSON.parse(JSON.stringify(samplePets())));
    await shows('UI_RolePet', '86级.觉醒12阶');
    expect(['btn_lock', 'btn_on_battle', 'btn_level_up'].flatMap(name => parts('UI_RolePet', name))).toEqual([]);
    await tap('UI_RolePet', 'pet_passive_item[0]');
    await shows('UI_RolePet', '攻强 +12%');
    await tap('UI_RolePet', 'btn_pet_help');
    await shows('UI_RolePetHelp', '400级解锁');
    // Three ranks of 2%, of which a mythic pet passes on half.
    expect(texts('UI_RolePetHelp', 'root_total_attributes').slice(-2)).toEqual(['最终增伤', '+3%']);
    await tap('UI_RolePetHelp', grid(2));
    await pass(1);
    expect([page('UI_PetHelpChoose'), part('UI_RolePetHelp', 'btn_replace')]).toEqual([undefined, undefined]);
    await tap('UI_RolePetHelp', 'btn_close');
    await tap('UI_RolePet', 'btn_close');
    await closed('UI_RolePet');
    expect(G_PetData.getRolePet('7')).toBeUndefined();
  });

  it('a player’s details lead to the battle pet, its skill steps and the helpers', async () => {
    await play.newPlayer({ unlocked: ['pets'] });
    const other = await play.otherPlayer('friend', {
      unlocked: ['pets', 'petHelp'],
      level: 160,
      commands: adding('2504 30 6', '2201 5 4'),
    });
    other.send(CMD.CS_PET_BATTLE_REQ, { petId: 1, opt: 1 });
    await other.ask(CMD.CS_PET_HELP_REQ, CMD.SC_PET_HELP_ACK, { petId: [2, 0, 0, 0, 0] });
    void openUI('UI_RoleInfo', other.roleId);
    await shows('UI_RoleInfo', '30级');
    await tap('UI_RoleInfo', 'btn_pet');
    await shows('UI_RolePetInfo', '王者怒吼');
    await tap('UI_RolePetInfo', 'btn_passive_tips');
    await shows('UI_PetSkillsInfo', '随从60级解锁');
    await tap('UI_PetSkillsInfo', 'btn_close');
    await tap('UI_RolePetInfo', 'btn_battle_help');
    for (const words of ['阿橘', '助战等级：2级']) await shows('UI_RolePetHelpInfo', words);
  });
});
