import { PetCFGUtils } from '../../data/access/PetCFGUtils';
import { Label, RichText, register, Skeleton } from '../../engine';
import { showReady } from '../../ui/kit';
import { PopWindow } from '../../ui/window/PopWindow';
import { G_PetData } from '../PetData';
import { firstSkill, showName, showPetFigure, showTags, skillText } from '../widgets/looks';
import { showHeads } from '../widgets/PetHeadItem';

const ink = '#e5d194';

/** Chooses the mythic kind that the life card's guarantee brings. */
export class UI_PetSummonTotalChoose extends PopWindow {
  static {
    register(UI_PetSummonTotalChoose, 'UI_PetSummonTotalChoose');
  }

  private configId = 0;

  override InitUI(): void {
    super.InitUI();
    this.bindTouchEnd('btn_confirm', async () => {
      const choice = this.configId;
      if (choice && (await this.ask(() => G_PetData.requestPetSummonTotalChoose(choice), { choice }))) this.Close();
    });
  }

  override init(): void {
    this.choose(G_PetData.getPetSummonTotalChooseData().totalChoose);
  }

  private choose(configId: number): void {
    this.configId = configId;
    const heads = (PetCFGUtils.getCFGPetSummonTotalDrop() ?? []).map(({ petConfigId }) => ({
      configId: petConfigId,
      scale: 0.9,
      isChoosed: petConfigId === configId,
    }));
    showHeads(this.part('root_pet_list'), heads, head => this.choose(head.configId));
    const kind = heads.find(({ isChoosed }) => isChoosed);
    this.part('txt_choose_hint').active = !kind;
    showReady(this.part('btn_confirm'), kind !== undefined, 0);
    showName(this.part('txt_name', Label), kind);
    showPetFigure(this.part('root_avatar', Skeleton), kind);
    showTags(this.part('root_skill_tag'), kind, true);
    this.part('rtxt_des', RichText).text = skillText(firstSkill(configId), ink, ink);
  }
}
