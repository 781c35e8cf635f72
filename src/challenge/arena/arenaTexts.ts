import { serverproto } from '../../net/schema';

const { Attr } = serverproto;

export interface Trait {
  label: string;
  icon: string;
  color?: string;
}

const trait = (label: string, picture: string, color?: string): Trait => ({
  label,
  icon: `UIMainWin/UICommonPop/${picture}`,
  color,
});

const strengths: Record<number, Trait> = {
  [Attr.Vamp]: trait('吸血', 'img_adventure_vampRate', '#D4A6FF'),
  [Attr.Crit]: trait('暴击', 'img_adventure_critRate', '#FEFFA3'),
  [Attr.Void]: trait('躲闪', 'img_adventure_avoidRate', '#A3FFA7'),
  [Attr.Combo]: trait('连击', 'img_adventure_comboRate', '#FF9786'),
  [Attr.Counter]: trait('反击', 'img_adventure_counterRate', '#A3F7FF'),
  [Attr.Stun]: trait('眩晕', 'img_adventure_stunRate', '#A3CCFF'),
};

const resistances: Record<number, Trait> = {
  [Attr.ReVamp]: trait('抗吸血', 'img_kanglianji_3'),
  [Attr.ReCrit]: trait('抗暴击', 'img_kanglianji_5'),
  [Attr.ReVoid]: trait('抗躲闪', 'img_kanglianji_4'),
  [Attr.ReCombo]: trait('抗连击', 'img_kanglianji_5'),
  [Attr.ReCounter]: trait('抗反击', 'img_kanglianji_2'),
  [Attr.ReStun]: trait('抗眩晕', 'img_kanglianji_6'),
};

/** A player's highest special attribute and highest resistance; nothing unless there are both. */
export function bestTraits(attributes: readonly { key: number; value: number }[]): [Trait, Trait] | undefined {
  const highest = attributes.filter(({ value }) => value > 0).sort((a, b) => b.value - a.value);
  const [strength, resistance] = [strengths, resistances].map(group =>
    highest.map(({ key }) => group[key]).find(Boolean),
  );
  return strength && resistance && [strength, resistance];
}

/** How long ago a report was made, from its age in milliseconds. */
export function ageText(age: number): string {
  const minutes = Math.max(0, Math.floor(age / 60_000));
  const hours = Math.floor(minutes / 60);
  if (hours < 1) return `${minutes}分钟前`;
  if (hours < 24) return `${hours}时${minutes % 60}分前`;
  return `${Math.min(5, Math.floor(hours / 24))}天前`;
}
