import { weapons } from '../figures/weapons';
import { emoji, glyph } from '../library';
import type { Picture, PictureTable } from '../picture';
import { circle, group, imprint, solid } from '../svg/draw';
import { gear, materials } from '../svg/gear';
import * as thing from '../svg/things';

const SIZE = 96;

/** A thing as players keep, buy and win it. `body` fills a square of 96. */
export const itemIcon = (body: string): Picture => ({
  width: SIZE,
  height: SIZE,
  body: solid(group('translate(3.4 3.4) scale(.93)', body), 2.4),
  sheet: 'icons',
});
/** An illustration with a little room around it. */
const art =
  (name: string, flip = false) =>
  () =>
    emoji(name, 6, 6, 84, flip);

/** The same for equipment. */
export const gearIcon = (body: string): Picture => ({
  ...itemIcon(group('translate(5 5) scale(.9)', body)),
  sheet: 'gear',
});

/** What each thing is drawn as. `Items/item_NAME` and `Common/ic_res_NAME` are the same drawing in two sizes. */
const things: Record<string, () => string> = {
  none: () => `<g opacity=".55">${thing.bag('#C9B48A')}</g>`,
  // Currencies and points.
  gold: () => thing.coin('#FFC93B', 'star-formation'),
  coin: () => thing.coin('#FFC93B', 'star-formation'),
  spar: () => thing.gem('#3FB7F2'),
  exp: art('glowing-star'),
  stamina: art('high-voltage'),
  arena_ticket: () => thing.ticket('#E4694D', 'crossed-swords'),
  rune_slate: () => thing.stone('#6F61C9', 'rune-stone'),
  dust: () => thing.bottle('#A77BEA', 'star-formation'),
  timber: art('wood'),
  pet_potion: () => thing.bottle('#5FCB8A', 'paw'),
  soul_stone: () => thing.stone('#4FA8B8', 'paw-heart'),
  iron: () => thing.stone('#7F8CA3', 'metal-bar'),
  fish_coin: () => thing.coin('#7FD0E8', 'double-fish'),
  fish_exp: art('fish', true),
  hero_coin: () => thing.coin('#C9D3DF', 'swordman'),
  hero_coin_gold: () => thing.coin('#FF9E4A', 'swordman'),
  hero_ticket: () => thing.ticket('#8F6BDB', 'swordman'),
  fame: art('trophy'),
  guild_coin: () => thing.coin('#6CB5F0', 'knight-banner'),
  guild_exp: () => thing.medal('#6CB5F0', 'knight-banner', '#3F78C4'),
  guild_activity: art('fire'),
  pass_exp: () => thing.medal('#FFC93B', 'upgrade', '#8F6BDB'),
  lucky_coin: () => thing.coin('#B98FF5', 'clover'),
  expedition_point: () => thing.medal('#F0A04A', 'paw-print', '#3E9E6B'),
  justice_badge: () => thing.medal('#FFD75E', 'scales', '#3E9E6B'),
  gala_coin: () => thing.coin('#FF8FB0', 'party-popper'),
  battle_token: () => thing.card('#C2384B', 'sabers-choc'),
  integral: () => thing.medal('#F2C14E', 'crossed-swords'),
  storm_point: () => thing.medal('#8FB5E8', 'lightning-storm', '#4B5FA8'),
  star_ink: () => thing.bottle('#4B4FB8', 'star-swirl'),
  dice: art('game-die'),
  canyon_box: () => thing.chest('#3F78C4', '#FFE9A8', 'knight-banner'),
  canyon_flag: art('triangular-flag'),
  invitation: art('love-letter'),
  training_point: art('bullseye'),
  cross_ticket: () => thing.ticket('#4798EA', 'laurel-crown'),
  // Materials and things to use.
  speed_crystal: () => thing.crystals('#5FE0D0'),
  riding_manual: () => thing.book('#B5723A', 'horse-head'),
  rider_medal: () => thing.medal('#E8C27A', 'horseshoe', '#B5623A'),
  rune_shard_1: () => thing.stone('#5FB56E', 'triquetra'),
  rune_shard_2: () => thing.stone('#5B9BE0', 'triquetra'),
  rune_shard_3: () => thing.stone('#A56BDB', 'triquetra'),
  rune_shard_4: () => thing.stone('#F0A92E', 'triquetra'),
  bone: art('bone'),
  rename_card: () => thing.card('#4FA8DB', 'quill-ink'),
  affection: art('sparkling-heart'),
  fishingrefresh: () => thing.ticket('#4FC0C9', 'clockwise-rotation'),
  partner_token: art('heart-with-ribbon'),
  partner_gift_box: () => thing.gift('#FF9DB4', '#E4384F'),
  wash_water: () => thing.bottle('#6FC8F5', 'droplets'),
  // A charm rather than a lock: as a prize it must not look like something that is still locked.
  wash_lock: () =>
    emoji('locked', 10, 14, 78) +
    circle(49, 69, 16, '#8A4A12') +
    glyph('paw', 38, 58, 22, '#FFE9A8') +
    emoji('ribbon', 42, 0, 46),
  awaken_feather: () => thing.feather('#B98FF5', '#8A55D6'),
  awaken_flame: () => thing.feather('#FF9A3D', '#E4384F'),
  // Gifts.
  honey: art('honey-pot'),
  abacus: art('abacus'),
  tongs: art('hammer-and-wrench'),
  herb: art('herb'),
  thread: art('thread'),
  compass: art('compass'),
  old_book: () => thing.book('#8A5A3C', 'feather'),
  lute_string: () => `<g transform="rotate(32 48 48) translate(48 66) scale(.98)">${weapons.lute()}</g>`,
  // Supplies of the expedition, one for each trait of battle.
  scroll_1: () => thing.scroll('#D9484F', 'bleeding-heart'),
  scroll_2: () => thing.scroll('#F0A92E', 'bullseye'),
  scroll_3: () => thing.scroll('#4FB56E', 'dodging'),
  scroll_4: () => thing.scroll('#E8703A', 'crossed-slashes'),
  scroll_5: () => thing.scroll('#35A89C', 'shield-reflect'),
  scroll_6: () => thing.scroll('#A05BD0', 'star-swirl'),
  // Bags and boxes.
  bag_talent: () => thing.bag('#8F6BDB', 'spell-book'),
  bag_pet: () => thing.bag('#F0A04A', 'paw-heart'),
  bag_coins: () => thing.bag('#E4694D', 'two-coins'),
  bag_materials: () => thing.gift('#6CB5F0', '#FFC93B'),
  bag_pet_food: () => thing.bag('#6CB56E', 'paw'),
  box_suit: () => thing.chest('#E8703A', '#FFE9A8'),
  box_suit_shard: () => thing.shard('#E8703A', 'chest-armor'),
  box_treasure: () => thing.chest('#8F6BDB'),
  box_smith: () => thing.bag('#7C8CA3', 'anvil'),
  box_growth: () => thing.gift('#6CB56E', '#FFC93B'),
};

/** Things by their paths, and equipment by tier and slot ("Equip/ic_equip01_01"). */
export const itemPictures: PictureTable = {};

for (const [name, draw] of Object.entries(things)) {
  itemPictures[`Items/item_${name}`] = () => itemIcon(draw());
  itemPictures[`Common/ic_res_${name}`] = () => itemIcon(draw());
}

const two = (value: number) => `${value}`.padStart(2, '0');
// Worn pieces are of neighbouring tiers: those of one tier lie side by side.
materials.forEach((material, tier) => {
  gear.forEach((draw, slot) => {
    itemPictures[`Equip/ic_equip${two(tier + 1)}_${two(slot + 1)}`] = () => gearIcon(draw(material, tier));
  });
});
// What belongs in a slot, pressed into its wood.
gear.forEach((draw, slot) => {
  const body = imprint(draw(materials[0]!, 0));
  itemPictures[`Equip/slot_${slot + 1}`] = () => ({ width: SIZE, height: SIZE, body, sheet: 'gear', scale: 1 });
});
