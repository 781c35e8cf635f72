import { i18nLanguage } from '../../core/language';
import { TableHelper } from '../../core/TableHelper';
import { Label, RichText, register, Skeleton, Sprite } from '../../engine';
import { showPetFigure } from '../../pet/widgets/looks';
import { showTips } from '../../ui/feedback/tips';
import { showSpine } from '../../ui/heroFigure';
import { InfiniteCell } from '../../ui/lists/InfiniteCell';
import { InfiniteList } from '../../ui/lists/InfiniteList';
import { inRows } from '../../ui/lists/inRows';
import { openUI } from '../../ui/page/opening';
import { showRedPoint } from '../../ui/redpoint/showRedPoint';
import { CountdownText } from '../../ui/widgets/Countdown';
import { showSkillTags } from '../../ui/widgets/SkillTag';
import { UIbase } from '../../ui/window/UIbase';
import { SeasonPetScheduleHead } from '../pets/PetChoice';
import { SeasonPetBossCFGUtils } from '../pets/SeasonPetCFGUtils';
import { showBackground } from '../window/pageParts';
import { G_SeasonPetScheduleData as data } from './SeasonPetScheduleData';

/** Also the number of pets that stand in the scene. */
export const POSITIONS_IN_A_ROW = 4;

interface Position {
  pos: number;
  seasonId: number;
}

/** One position of the lineup: locked, empty or with its pet. */
export class SeasonPetScheduleItem extends UIbase {
  static {
    register(SeasonPetScheduleItem, 'SeasonPetScheduleItem');
  }

  override async Show({ pos, seasonId }: Position): Promise<void> {
    const boss = data.getBoss(seasonId);
    const isOpen = data.checkLineupPosIsUnlock(seasonId, pos);
    const pet = data.getLineupPet(seasonId, pos);
    const score = SeasonPetBossCFGUtils.getPositionUnlockByPos(boss?.Id, pos - 1)?.num ?? 0;
    const choose = () => isOpen && openUI('UI_SeasonPetScheduleChoose', seasonId, pos);
    this.bindTouchEnd('btn_choose', choose);
    this.part('root_empty').active = isOpen && !pet;
    this.part('root_lock').active = !isOpen;
    this.part('txt_lock_des', Label).text = i18nLanguage('txt_season_petschedule_tips_04', { score }).replace(
      ':',
      ':\n',
    );
    showRedPoint(this.part('btn_choose'), data.rdpCheckPetPos(pos) && 'hint', 20, 20);

    const head = this.part('root_pet', SeasonPetScheduleHead);
    head.node.active = pet !== undefined;
    head.CallBack = choose;
    if (pet) await head.Show({ ...pet, weakness: boss?.Lable });
  }
}

/** A row of positions. */
export class SeasonPetScheduleCell extends InfiniteCell {
  static {
    register(SeasonPetScheduleCell, 'SeasonPetScheduleCell');
  }

  override UpdateContent(positions: readonly Position[]): void {
    this.part('cell').children.forEach((node, i) => {
      node.active = i < positions.length;
      if (node.active) void node.get(SeasonPetScheduleItem)!.Show(positions[i]!);
    });
  }
}

/** The boss with the lineup in front of it, and the score that waits to be collected. */
export class SeasonPetSchedule extends UIbase {
  static {
    register(SeasonPetSchedule, 'SeasonPetSchedule');
  }

  private shownNpc = 0;

  override InitUI(): void {
    this.bindTouchEnd('btn_reward', this.collect);
  }

  override async Show(seasonId: number): Promise<void> {
    showBackground(this.node, seasonId);
    this.showBoss(seasonId);
    for (let k = 0; k < POSITIONS_IN_A_ROW; k++) {
      showPetFigure(this.part(`root_avatar_pet_${k}`, Skeleton), data.getLineupPet(seasonId, k + 1));
    }
    const positions = data.getPositions(seasonId).map(pos => ({ pos, seasonId }));
    this.part('root_list', InfiniteList).setRows(inRows(positions, POSITIONS_IN_A_ROW), true);

    const rate = `<color=#0fe263>${data.getPetOnLineupTotalScore(seasonId)}</color>/${data.__petScoreDuration__ / 60}`;
    this.part('txt_score', RichText).text = rate + i18nLanguage('txt_minute');
    this.part('txt_current_score', Label).text = String(data.getScore());
    this.part('txt_acc_score', Label).text = `+${data.getAccScore()}`;
    // Grey, but it still tells why when it is tapped.
    this.part('btn_reward').first(Sprite)!.grey = data.getAccScore() <= 0;
    this.part('txt_reward_timer', CountdownText).until(data.nextSettlementTime);
  }

  private showBoss(seasonId: number): void {
    const bossId = data.getBossId(seasonId);
    const NpcId = SeasonPetBossCFGUtils.getNpcIdById(bossId) ?? 0;
    const figure = this.part('root_avatar_boss', Skeleton);
    figure.node.active = NpcId > 0;
    if (!NpcId || NpcId === this.shownNpc) return;
    this.shownNpc = NpcId;
    this.part('txt_boss', Label).text = TableHelper.getConfig('NpcCfg', NpcId)?.name ?? '';
    showSkillTags(this.part('root_boss_skill_tag'), String(SeasonPetBossCFGUtils.getWeaknessLabelById(bossId)));
    void showSpine(figure, NpcId);
  }

  private async collect(): Promise<void> {
    if (data.getAccScore() > 0) {
      // Also what a pet has earned that has left the lineup since.
      if (await this.ask(() => data.requestPetScoreRewards())) void showTips('txt_season_petschedule_tips_14');
    } else if (Object.keys(data.getPetLineup()).length) void showTips('txt_season_petschedule_tips_13');
    else void showTips('txt_season_petschedule_tips_16');
  }
}
