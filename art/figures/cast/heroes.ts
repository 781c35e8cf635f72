import type { FigureLook } from '../figure';

const people = { gait: 'walk', sheet: 'figures' } as const;

/** The heroes. Each has an outline of its own: hat, hair, weapon, shoulders. */
export const heroes: Record<string, FigureLook> = {
  // 阿野: a traveller with a sword of starlight.
  'Hero/aye': {
    ...people,
    head: { hair: 'tousled', hairColour: '#F1A11E', hat: 'band', hatColour: '#E4553D' },
    body: { dress: 'tunic', colour: '#4798EA', badge: 'star' },
    boots: '#7A4A26',
    cape: '#E4553D',
    weapon: ['starSword'],
    fight: 'strike',
  },
  // 铃兰: an archer in green with a long braid.
  'Hero/linglan': {
    ...people,
    head: { hair: 'braid', hairColour: '#8A5233', hat: 'feather', hatColour: '#3E9E6B', trim: '#FFF6D8' },
    body: { dress: 'coat', colour: '#4FB072', inner: '#FFF6D8', trim: '#7A4A26' },
    boots: '#7A4A26',
    cape: '#2F7F4F',
    weapon: ['bow'],
    fight: 'shoot',
  },
  // 墩墩: broad, horned and hard to move.
  'Hero/dundun': {
    ...people,
    gait: 'heavy',
    head: { hair: 'short', hairColour: '#C9622E', hat: 'horns', hatColour: '#8FA0B8', beard: 'full' },
    body: { dress: 'fur', colour: '#9C6238', inner: '#E8C79A', shoulders: '#8FA0B8' },
    boots: '#5A3A22',
    weapon: ['hammer'],
    fight: 'strike',
    lean: 44,
  },
  // 小满: a small mage under a large hat.
  'Hero/xiaoman': {
    ...people,
    head: { hair: 'bob', hairColour: '#D9482F', hat: 'wizard', hatColour: '#7A4BC2', trim: '#FFB03B' },
    body: { dress: 'robe', colour: '#8F5BD6', inner: '#FFB03B', trim: '#FFD75E', badge: 'flame' },
    weapon: ['staff'],
    fight: 'cast',
  },
  // 赤豆: two red gloves and a lot of temper.
  'Hero/chidou': {
    ...people,
    head: { hair: 'bun', hairColour: '#4A2B3A', hat: 'band', hatColour: '#FFC93B', trim: '#fff' },
    body: { dress: 'vest', colour: '#E4553D', inner: '#FFF6D8', trim: '#FFC93B' },
    boots: '#3B3F63',
    weapon: ['glove'],
    second: ['glove'],
    fight: 'punch',
  },
  // 青禾: a healer crowned with leaves.
  'Hero/qinghe': {
    ...people,
    head: { hair: 'straight', hairColour: '#CFE07A', hat: 'leaves', hatColour: '#3E9E6B', trim: '#FF9DB4' },
    body: { dress: 'robe', colour: '#F7F6E6', inner: '#8FD08A', trim: '#6CCB6A', badge: 'leaf' },
    weapon: ['leafStaff'],
    fight: 'cast',
  },
  // 夜雨: a dark hood and two daggers.
  'Hero/yeyu': {
    ...people,
    head: { hair: 'short', hairColour: '#2E2A3A', hat: 'hood', hatColour: '#3B3F63', trim: '#A667E0' },
    body: { dress: 'wrap', colour: '#4A4E78', inner: '#33365A', trim: '#A667E0' },
    boots: '#2E2A3A',
    cape: '#2C2E4C',
    weapon: ['dagger'],
    second: ['dagger'],
    lean: 64,
    fight: 'strike',
  },
  // 沧澜: the sea's guard with a trident.
  'Hero/canglan': {
    ...people,
    head: {
      hair: 'pony',
      hairColour: '#2F5FA8',
      hat: 'crown',
      hatColour: '#7FE0E8',
      trim: '#fff',
      earrings: '#7FE0E8',
    },
    body: { dress: 'armour', colour: '#3E8FD0', trim: '#9FF0F0', badge: 'drop', shoulders: '#7FD0E8' },
    boots: '#2F4F8F',
    cape: '#2B5FA0',
    weapon: ['spear'],
    lean: 26,
    fight: 'strike',
  },
  // 烟花: never without a spark.
  'Hero/yanhua': {
    ...people,
    head: { hair: 'twin', hairColour: '#FF7FB0', hat: 'firework', hatColour: '#FFD75E', trim: '#7FD0FF' },
    body: { dress: 'dress', colour: '#E8487F', inner: '#FFE3B0', trim: '#FFD75E', badge: 'star' },
    boots: '#8E2B5A',
    weapon: ['rocketGun'],
    lean: 72,
    fight: 'shoot',
  },
  // 银霜: as pale as her ice.
  'Hero/yinshuang': {
    ...people,
    head: { hair: 'long', hairColour: '#DCEBFA', hat: 'ice', hatColour: '#9FD8F5', trim: '#6FA8E8', skin: '#FFE6D2' },
    body: { dress: 'robe', colour: '#7FB5EE', inner: '#F2FAFF', trim: '#DDF3FF', badge: 'drop', shoulders: '#F2FAFF' },
    cape: '#5E8FD6',
    weapon: ['iceStaff'],
    fight: 'cast',
  },
  // 曜天: the sun in armour.
  'Hero/yaotian': {
    ...people,
    head: { hair: 'spiky', hairColour: '#FFF0B0', hat: 'sun', hatColour: '#FFB52E', trim: '#E4384F', skin: '#F0BC8A' },
    body: { dress: 'armour', colour: '#F6B93B', trim: '#E4384F', badge: 'sun', shoulders: '#FFD75E' },
    boots: '#B5402F',
    cape: '#D8352E',
    weapon: ['sunSword'],
    fight: 'strike',
  },
  // 星语: speaks with the stars, and they answer.
  'Hero/xingyu': {
    ...people,
    head: { hair: 'curls', hairColour: '#8F7BE8', hat: 'stars', hatColour: '#C9B8FF', trim: '#FFD75E' },
    body: { dress: 'robe', colour: '#3F4699', inner: '#C9B8FF', trim: '#FFD75E', badge: 'star' },
    cape: '#6B57C9',
    weapon: ['starStaff'],
    fight: 'cast',
  },
  // 石榴: a woodcutter whose axe feeds her.
  'Hero/shiliu': {
    ...people,
    head: { hair: 'wild', hairColour: '#B5302F', hat: 'kerchief', hatColour: '#FFD75E', trim: '#E4553D' },
    body: { dress: 'fur', colour: '#C9522E', inner: '#FFE3B0' },
    boots: '#5A3A22',
    weapon: ['axe'],
    lean: 44,
    fight: 'strike',
  },
  // 豆丁: a tinkerer whose gadgets never rest.
  'Hero/douding': {
    ...people,
    head: { hair: 'spiky', hairColour: '#E58A2E', hat: 'goggles', hatColour: '#7A4A26', trim: '#7FE0E8' },
    body: { dress: 'apron', colour: '#3FA8A0', inner: '#FFF6D8', trim: '#FFC93B' },
    boots: '#3B3F63',
    weapon: ['rocketGun'],
    lean: 72,
    fight: 'shoot',
  },
  // 桃夭: dances out of the way, and heals as she does.
  'Hero/taoyao': {
    ...people,
    head: {
      hair: 'bun',
      hairColour: '#6B3A4A',
      hat: 'flower',
      hatColour: '#FF9DB4',
      trim: '#FFF6D8',
      earrings: '#FF7FB0',
    },
    body: { dress: 'dress', colour: '#FFA9C0', inner: '#FFF6F0', trim: '#6CCB6A', badge: 'leaf' },
    boots: '#C2507A',
    weapon: ['wand'],
    fight: 'cast',
  },
  // 铁衣: a wall that hits back.
  'Hero/tieyi': {
    ...people,
    gait: 'heavy',
    head: {
      hair: 'short',
      hairColour: '#4A3B32',
      hat: 'helmet',
      hatColour: '#A9B6C8',
      trim: '#E4553D',
      beard: 'moustache',
    },
    body: { dress: 'armour', colour: '#8FA0B8', trim: '#E4553D', shoulders: '#C5D0DE' },
    boots: '#4A4E68',
    weapon: ['sword'],
    second: ['shield'],
    fight: 'strike',
  },
  // 逐风: a hunter who finishes what he starts.
  'Hero/zhufeng': {
    ...people,
    head: { hair: 'swept', hairColour: '#E8E4D0', hat: 'cap', hatColour: '#2F8F9F', trim: '#FFF6D8', skin: '#E8B080' },
    body: { dress: 'vest', colour: '#2F8F9F', inner: '#F2E3C0', trim: '#7A4A26' },
    boots: '#5A3A22',
    cape: '#E8D8A8',
    weapon: ['bow'],
    fight: 'shoot',
  },
  // 墨白: a scholar whose words weigh heavily.
  'Hero/mobai': {
    ...people,
    head: {
      hair: 'straight',
      hairColour: '#22222E',
      hat: 'scholar',
      hatColour: '#33364A',
      trim: '#E4553D',
      glasses: true,
    },
    body: { dress: 'robe', colour: '#F2F0E6', inner: '#33364A', trim: '#33364A' },
    cape: '#33364A',
    weapon: ['book'],
    fight: 'cast',
  },
  // 浪娃: a pirate who takes his share of every blow.
  'Hero/langwa': {
    ...people,
    head: {
      hair: 'curls',
      hairColour: '#3A2A22',
      hat: 'captain',
      hatColour: '#8E2B3A',
      trim: '#FFD75E',
      earrings: '#FFD75E',
      skin: '#D9A070',
    },
    body: { dress: 'stripes', colour: '#F2F0E6', inner: '#2F5FA8', trim: '#E4384F' },
    boots: '#2E2A3A',
    cape: '#8E2B3A',
    weapon: ['sword'],
    second: ['dagger'],
    fight: 'strike',
  },
  // 惊鸿: a spear that is never where it was.
  'Hero/jinghong': {
    ...people,
    head: { hair: 'pony', hairColour: '#22222E', hat: 'feather', hatColour: '#F2F0E6', trim: '#E4384F' },
    body: { dress: 'armour', colour: '#EEF2F8', trim: '#E4384F', badge: 'flame', shoulders: '#E4384F' },
    boots: '#B5302F',
    cape: '#E4384F',
    weapon: ['spear'],
    lean: 26,
    fight: 'strike',
  },
  // 长明: keeps a lantern that never goes out.
  'Hero/changming': {
    ...people,
    head: { hair: 'long', hairColour: '#F6F2E8', hat: 'hood', hatColour: '#D9622E', trim: '#FFD75E', beard: 'goatee' },
    body: { dress: 'robe', colour: '#C9482F', inner: '#FFE3B0', trim: '#FFD75E', badge: 'flame' },
    cape: '#8E2B2A',
    weapon: ['lantern'],
    fight: 'cast',
  },
  // 雷鼓: thunder with two fists.
  'Hero/leigu': {
    ...people,
    gait: 'heavy',
    head: { hair: 'wild', hairColour: '#7FD0FF', hat: 'horns', hatColour: '#FFD75E', skin: '#C98B5E' },
    body: { dress: 'vest', colour: '#4A3FA0', inner: '#C98B5E', trim: '#FFD75E', shoulders: '#FFD75E' },
    boots: '#2E2A5A',
    weapon: ['glove'],
    second: ['glove'],
    fight: 'punch',
  },
  // 望舒: drives the moon, with her pet beside her.
  'Hero/wangshu': {
    ...people,
    head: { hair: 'twin', hairColour: '#C9D6F5', hat: 'crown', hatColour: '#FFF0B0', trim: '#8FA8F0', skin: '#FFE6D2' },
    body: { dress: 'dress', colour: '#2F3F7F', inner: '#DDE6FF', trim: '#FFF0B0', badge: 'star', shoulders: '#DDE6FF' },
    cape: '#A9B8F0',
    weapon: ['starStaff'],
    fight: 'cast',
  },
};
