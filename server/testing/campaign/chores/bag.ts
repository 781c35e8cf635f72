import { EItemId } from '../../../../src/core/Enums';
import { serverproto } from '../../../../src/net/schema';
import { amounts } from '../../../features/items';
import { numberGroups } from '../../../game/Tables';
import type { Chore, Player } from '../Player';
import { Seconds } from '../pace';
import { best } from '../power';

const { ResType } = serverproto;

/** What to take out of a box with a choice, the favourite first. */
const LIKED: readonly number[] = [EItemId.heroDrawTicket, EItemId.speedcrystal];

/** Of gifts, that of the invited partner with the lowest level. */
function choice(player: Player, options: readonly number[]): number | undefined {
  const guest = best(Object.values(player.records.rolePartner.partner), ({ level }) => -level);
  const giftOf = (PartnerID: number) => player.tables.find('TeamMemberCfg', { PartnerID })!.CostItem;
  if (options.includes(giftOf(101))) return guest && options.indexOf(giftOf(guest.configId));
  const liked = LIKED.find(item => options.includes(item));
  return liked ? options.indexOf(liked) : Math.floor(player.random() * options.length);
}

/** Opens every box and puts all pieces together. */
export const bag: Chore = async player => {
  for (const { id: itemId, configId } of [...player.has.bag.values()]) {
    const { ResType: kind, NeedLevel, Costitem, ComposeItem } = player.tables.row('ItemCfg', configId)!;
    const itemNum = Math.floor(player.owned(configId) / (numberGroups(Costitem)[0]?.[1] ?? 1));
    if (!itemNum || player.level < NeedLevel) continue;
    if (kind === ResType.Res_Gift || kind === ResType.Res_ItemCompose) {
      await player.ask('USE_ITEM', { item: [{ itemId, itemNum }] }, Seconds.claim);
    } else if (kind === ResType.Res_Gift_Unique) {
      const place = choice(
        player,
        amounts(ComposeItem).map(({ key }) => key),
      );
      if (place === undefined) continue;
      await player.ask('USE_ITEM', { item: [{ itemId, itemNum, itemIdxList: [place] }] }, Seconds.compare);
    }
  }
};
