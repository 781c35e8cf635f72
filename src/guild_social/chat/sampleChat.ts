import { EChatChannel, EChatContentType } from '../../core/Enums';
import { TableHelper } from '../../core/TableHelper';
import { serverproto } from '../../net/schema';
import { enterSampleGuild, samplePlayer } from '../guild/sampleGuild';
import { G_ChatData } from './ChatData';
import { petShareText } from './chatRules';

const { NORMAL, EMOJI, PET_SHARE } = EChatContentType;

/** A conversation in the world channel, for pictures. Player 0 is the one who is signed in. */
export function enterSampleChat(): void {
  enterSampleGuild();
  G_ChatData.clear();
  const configId = TableHelper.getAllRows('PetCfg').at(-1)!.config.Id;
  const lines = [
    [1, NORMAL, '大家好，今天也要加油冒险呀！'],
    [2, NORMAL, '试炼塔第三十层卡了一整天，换了反击流终于过了，差一点就翻车，大家也可以试试看'],
    [0, NORMAL, '恭喜！'],
    [3, EMOJI, '3'],
    [4, PET_SHARE, petShareText(1, { pet: { 1: { petId: 1, configId } } })],
    [0, NORMAL, '好可爱，我也想要一只，请问是在哪里召唤到的？'],
  ] as const;
  for (const [player, style, message] of lines) {
    const detail = serverproto.ChatMessageDetail.create({ info: { style, message }, playerInfo: samplePlayer(player) });
    G_ChatData.setChatData(EChatChannel.WORLD, detail);
    G_ChatData.setChatData(EChatChannel.GUILD, serverproto.ChatMessageDetail.create(detail));
  }
  G_ChatData.setMessageUnReadCount(EChatChannel.GUILD, 1);
}
