import { strToObjArr } from '../core/cellText';
import { BASE_ATTR } from '../core/Enums';
import { TableHelper } from '../core/TableHelper';
import type { CellsOf } from '../core/tables';
import { player } from '../data/player';
import { showTips } from './feedback/tips';

// Small rules that read the tables and the player, for the screens of many features.

/** The only kind of privilege card that a buy condition can ask for. */
const privilegeCard = 1;

/**
 * Whether the player's privilege card meets a buy condition ("type:level" pairs).
 * The kind of goods plays no part in the answer.
 */
export function CheckCanBuy(condition: string | undefined, _goodsType?: number, showTip = true): boolean {
  const pairs = strToObjArr(condition);
  let met = true;
  for (const { id: type, num: level } of pairs) {
    if (level && type === privilegeCard) met = player.privilegeCardLevel(type) >= level;
  }
  const last = pairs[pairs.length - 1]!;
  if (!met && showTip && last.id === privilegeCard) void showTips('PrivilegeCard_BuyError', { 0: last.num });
  return met;
}

/** Whether the buff of a stage lists the hero. */
export function IsHeroBuffActive(buffId: number, heroId: number): boolean {
  return heroesOf(TableHelper.getConfig('HeroBuffCfg', buffId)).includes(heroId);
}

/** Adds what the buff gives the hero in use to a map of attribute ids and values. */
export function AddHeroBuffAttrPack(attributes: Map<number, number>, buffId: number): void {
  const buff = TableHelper.getConfig('HeroBuffCfg', buffId);
  const pack = TableHelper.getConfig('AttributePackCfg', buff?.AttrPack);
  const hero = player.nowHero();
  for (const _listed of heroesOf(buff).filter(id => id === hero)) {
    for (const [name, value] of Object.entries(pack ?? {})) {
      const id = BASE_ATTR[name as keyof typeof BASE_ATTR];
      if (id && value) attributes.set(id, (attributes.get(id) ?? 0) + Number(value));
    }
  }
}

/** Rich text that names the buff and tells whether the hero in use has it. */
export function GetHeroBuffDes(buffId: number): string | undefined {
  const buff = TableHelper.getConfig('HeroBuffCfg', buffId);
  if (!buff) return undefined;
  const state = heroesOf(buff).includes(player.nowHero())
    ? '<color=#00ab65>（已激活）</color>'
    : '<color=#f33737>（未激活）</color>';
  return `<outline color=000000c0 size=3>本关buff：${buff.Name}${state}</outline>`;
}

/** The hero buff of the current chapter stage, 0 for none. */
export function GetCurCharpterLvHeroBuff(): number {
  return TableHelper.getConfig('LevelCfg', player.currentLevel())?.HeroBuffId ?? 0;
}

function heroesOf(buff: CellsOf<'HeroBuffCfg'> | undefined): number[] {
  return buff ? String(buff.HeroId).split(';').map(Number) : [];
}
