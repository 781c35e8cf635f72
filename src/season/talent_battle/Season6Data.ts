import { makeData } from '../../core/DataMgr';
import { EGlobalId, EItemId, ESeasonType } from '../../core/Enums';
import { LocalStorage } from '../../core/LocalStorage';
import { TableHelper } from '../../core/TableHelper';
import { player, supplyPlayer } from '../../data/player';
import type { Row_TalentCfg } from '../../data/rows/talents';
import { request } from '../../net/request';
import type { serverproto } from '../../net/schema';
import { supplyRedPoints, type Waiting } from '../../ui/redpoint/checks';
import { supplySeasonGame } from '../core/seasonGames';
import { type ESeasonSkipAnimation, storedSkipAnimation } from '../core/skipAnimation';
import { ScheduledSeason } from '../schedule/ScheduledSeason';

const SKIP_ANIMATION = 'STORAGE_SEASON6_ANIMATION';

/** The training season: each talent that the player owns can strike a dummy once. Only type 7 has schedule rewards. */
export class Season6Data extends ScheduledSeason<serverproto.RoleSeasonTalentData> {
  protected readonly types = [ESeasonType.SEASON6, ESeasonType.SEASON7];

  getScore(): number {
    return this.m_data?.score ?? 0;
  }

  /** The items that an attack may bring. */
  get __prize__(): { key: number; val: number }[] {
    return String(TableHelper.getGlobalValue(EGlobalId.talentBattleRewardPreview))
      .split(';')
      .map(id => ({ key: Number(id), val: 0 }));
  }

  /** Nothing without a record. */
  get usedTalentIds(): number[] | undefined {
    const used = this.m_data?.usedTalentId;
    return (
      used &&
      Object.keys(used)
        .map(Number)
        .filter(id => used[id])
    );
  }

  /** All owned talents, the strongest first. */
  talentList(): Row_TalentCfg[] {
    const qualityOf = (row: Row_TalentCfg) => row.item?.config.Quality ?? 0;
    return player
      .talentBooks()
      .flatMap(({ bookId }) => TableHelper.getTableRow('TalentCfg', bookId) ?? [])
      .sort((a, b) => b.seasonAttack - a.seasonAttack || qualityOf(b) - qualityOf(a) || a.config.Id - b.config.Id);
  }

  /** How many talents have not struck yet. */
  canUseTalentNum(): number {
    return this.talentList().filter(({ seasonAttack }) => seasonAttack > 0).length;
  }

  /** The server chooses the talents. */
  attack(): Promise<serverproto.SCCardVersusFightAck> {
    return request('CARD_VERSUS_FIGHT');
  }

  getSettingSkipAnimation(): ESeasonSkipAnimation {
    return storedSkipAnimation(SKIP_ANIMATION);
  }

  setSettingSkipAnimation(choice: ESeasonSkipAnimation): void {
    LocalStorage.set(SKIP_ANIMATION, choice);
  }

  rdpCheckAttack(): boolean {
    return player.ownNum(EItemId.seasonTalentBattle) > 0 && this.canUseTalentNum() > 0;
  }

  rdpCheckRewardTab(): boolean {
    return this.rdpCheckScheduleSpecialReward() || this.rdpCheckScheduleReward();
  }

  rdpCheckEntrance(type: ESeasonType): Waiting {
    return this.rdpCheckRewardTab() || (type === ESeasonType.SEASON6 && this.rdpCheckAttack() && 'hint');
  }
}

export const G_Season6Data = makeData('Season6Data', Season6Data);

supplySeasonGame('talent', G_Season6Data);

supplyPlayer({ usedTalentIds: () => G_Season6Data.usedTalentIds });

supplyRedPoints({
  SEASON_6_REWARD_TAB: () => G_Season6Data.rdpCheckRewardTab(),
  SEASON_6_TALENT_TAB: () => G_Season6Data.rdpCheckAttack(),
});
