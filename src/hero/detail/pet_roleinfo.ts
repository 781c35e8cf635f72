import { PetCFGUtils } from '../../data/access/PetCFGUtils';
import { Label, register, Skeleton } from '../../engine';
import { G_PetData } from '../../pet/PetData';
import { GameMgr } from '../../ui/GameMgr';
import { showNamePlate } from '../../ui/kit';
import { openUI } from '../../ui/page/opening';
import { UIbase } from '../../ui/window/UIbase';
import { showFigure } from '../figure';
import { showStarRow } from './cardLooks';
import { embed, widgets } from './embed';
import type { DetailAnswer } from './RoleDetailData';

/** Another player's battle pet: figure, name, stars, level and traits. */
export class pet_roleinfo extends UIbase {
  static {
    register(pet_roleinfo, 'pet_roleinfo');
  }

  private tags: string[] = [];

  override InitUI(): void {
    this.bindTouchEnd('btn_tags_info', this.explainTags);
  }

  override async Show({ detail: { battlePet: pet } }: DetailAnswer): Promise<void> {
    const kind = pet && PetCFGUtils.getCFGPetById(pet.configId);
    this.part('root_name').active = Boolean(kind?.Name);
    if (!pet || !kind) return;
    showNamePlate(this.part('root_name'), kind.Name, kind.Quality);
    if (kind.PetImg) void showFigure(this.part('root_avatar', Skeleton), kind.PetImg);
    const { num, quality } = G_PetData.calShowStar(pet.starLevel);
    showStarRow(this.part('root_star'), num, GameMgr.Instance.getStarFramePath(quality));
    this.part('txt_level', Label).text = pet.level > 0 ? G_PetData.getPetLevelTitle(pet.petId, undefined, pet) : '';
    this.tags = String(kind.Label).split(':');
    await this.showTags();
  }

  private async showTags(): Promise<void> {
    const list = this.part('root_skill_tag');
    list.clear();
    for (const id of this.tags.filter(Boolean)) {
      const tag = await embed(widgets.skillTag, list);
      if (!tag) return;
      tag.init(Number(id));
      tag.CallBack = () => this.explainTags();
    }
  }

  private explainTags(): void {
    void openUI('UI_PetSkillTagInfo', this.tags);
  }
}
