import { i18nLanguage } from '../../core/language';
import { game, Label, register } from '../../engine';
import { showTips } from '../../ui/feedback/tips';
import { GameMgr } from '../../ui/GameMgr';
import { showReady } from '../../ui/kit';
import { InfiniteCell } from '../../ui/lists/InfiniteCell';
import { InfiniteList } from '../../ui/lists/InfiniteList';
import { inRows } from '../../ui/lists/inRows';
import { openUI } from '../../ui/page/opening';
import { showCornerHint } from '../../ui/redpoint/showRedPoint';
import { PopWindow } from '../../ui/window/PopWindow';
import { PetInfo } from '../collection/PetInfo';
import { G_PetData } from '../PetData';
import { PetPassive } from '../passives/PetPassive';
import { passiveTips } from '../passives/PetPassiveTips';
import { starsGained } from '../petRules';
import { lineLayouts, showLines } from '../widgets/attributeLines';
import { confirmed, followPets } from '../widgets/helpers';
import { kindOf, ownAttributes } from '../widgets/looks';
import { type HeadRecord, showHeads } from '../widgets/PetHeadItem';

/** Milliseconds between the two questions, so that the second is seen to be another one. */
const QUESTION_GAP = 150;

/** `waits` while none has been chosen. */
type Twin = HeadRecord & { petId: number; waits: boolean };

/** A row of the twins that may be consumed. `CallBack` hears the pet id of a tapped one. */
export class PetGobbleUpChooseListCell extends InfiniteCell {
  static {
    register(PetGobbleUpChooseListCell, 'PetGobbleUpChooseListCell');
  }

  override UpdateContent(twins: Twin[]): void {
    const heads = this.part('root');
    showHeads(heads, twins, ({ petId }) => this.CallBack(petId));
    for (const [i, { waits }] of twins.entries()) showCornerHint(heads.children[i]!, waits);
  }
}

/** A pet consumes another of its kind and gains its stars and one more. */
export class UI_PetBreakThrough extends PopWindow {
  static {
    register(UI_PetBreakThrough, 'UI_PetBreakThrough');
  }

  private petId = 0;
  private consumedId = 0;

  override InitUI(): void {
    super.InitUI();
    this.part('pet_passive', PetPassive).CallBack = passiveTips(this);
    this.part('root_choose_list', InfiniteList).CallBack = (petId: number) => {
      this.consumedId = G_PetData.isPetStarLevelMax(this.petId) ? 0 : petId;
      this.redraw();
    };
    // The next pet does not wait for the answer to the last.
    this.bindTouchEnd('btn_break_through', () => this.ask(() => this.breakThrough(), { key: this.petId }));
    followPets(this, () => this.redraw());
  }

  override init(petId: number): void {
    this.petId = petId;
    this.consumedId = 0;
    this.part('pet_info', PetInfo).EnableUIPetBreakThrough();
    this.redraw(false);
  }

  private redraw(keepPosition = true): void {
    const { petId } = this;
    const pet = G_PetData.getPetDataByPetId(petId);
    if (!pet) return;
    const consumed = G_PetData.getPetDataByPetId(this.consumedId);
    const full = G_PetData.isPetStarLevelMax(petId);
    void this.part('pet_info', PetInfo).Show(petId);
    void this.part('pet_passive', PetPassive).Show(petId);
    this.part('txt_cur_pet_starLevel', Label).text = i18nLanguage('txt_pet_break_through_level', {
      starLevel: pet.starLevel || 1,
    });

    const stars = consumed ? starsGained(pet.starLevel, consumed.starLevel, G_PetData.getPetStartLevelLimit(petId)) : 0;
    const updateValue = (stars * (kindOf(pet)?.StageAttribute ?? 0)) / 1000;
    const lines = ownAttributes(pet).map(line => ({ ...line, updateValue }));
    showLines(this.part('root_cur_pet_attributes'), lineLayouts.preview, lines);

    this.part('txt_pet_star_level_max_tips').active = full;
    this.part('txt_choose_tips').active = !full && !consumed;
    showReady(this.part('btn_break_through'), consumed !== undefined, petId);
    this.part('root_choose_pet').active = consumed !== undefined;
    if (consumed) {
      this.part('txt_choose_pet_starLevel', Label).text = i18nLanguage('txt_pet_break_through_choose_level', {
        starLevel: consumed.starLevel,
      });
      void this.part('root_choose_pet_passive', PetPassive).Show(consumed.petId);
    }

    const twins = (G_PetData.getPetBeGobbleUpChooseList(petId) ?? []).map(
      (id): Twin => ({
        ...G_PetData.getPetDataByPetId(id)!,
        isChoosed: id === this.consumedId,
        waits: !consumed && !full,
      }),
    );
    this.part('root_choose_empty').active = !twins.length;
    this.part('root_choose_list', InfiniteList).setRows(inRows(twins, 5), keepPosition);
  }

  private async breakThrough(): Promise<void> {
    const { petId } = this;
    const pet = G_PetData.getPetDataByPetId(petId);
    const consumed = G_PetData.getPetDataByPetId(this.consumedId);
    if (!pet) return;
    if (G_PetData.isPetStarLevelMax(petId)) return void showTips('txt_pet_star_level_max_tips');
    if (!consumed) {
      return void showTips(
        G_PetData.getPetBeGobbleUpChooseList(petId)?.length ? 'Pet_Tips15' : 'txt_gobble_up_list_empty',
      );
    }
    if (consumed.starLevel > 0) {
      const { starLevel } = consumed;
      const lost = starLevel + 1 - starsGained(pet.starLevel, starLevel, G_PetData.getPetStartLevelLimit(petId));
      const question = lost ? 'txt_pet_break_through_lost' : 'txt_pet_break_through_confirm_starlevel';
      if (!(await confirmed(i18nLanguage(question, { starLevel, lost })))) return;
      await game.wait(QUESTION_GAP);
    }
    if (!this.valid || !(await confirmed('', { content: 'pet_breakthrough_confirm_content', petId: consumed.petId })))
      return;
    const origin = { level: pet.level, starLevel: pet.starLevel };
    const reward = await G_PetData.requestPetBreakThrough(petId, consumed.petId);
    if (this.valid) this.redraw();
    await openUI('UI_PetBreakThroughResult', petId, origin);
    GameMgr.Instance.showReward(reward);
  }
}
