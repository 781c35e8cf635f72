import { GuideData } from '../../adventure/guide/GuideData';
import { COMMON_MSG, EUnlockId, GUIDE_KEY, PET_MSG } from '../../core/Enums';
import { i18nLanguage } from '../../core/language';
import { player } from '../../data/player';
import { type Element, Label, register, Skeleton } from '../../engine';
import { G_ChatData } from '../../guild_social/chat/ChatData';
import { burst, Effect, sparks } from '../../ui/effects/lights';
import { showTips } from '../../ui/feedback/tips';
import {
  Badge,
  colors,
  InfoButton,
  NamePlate,
  PlaceButton,
  SmallButton,
  Stars,
  showNamePlate,
  Text,
  Vista,
} from '../../ui/kit';
import { openUI } from '../../ui/page/opening';
import { UIbase } from '../../ui/window/UIbase';
import { G_PetData, type OtherRole, type Pet } from '../PetData';
import { BattleOpt } from '../petRules';
import { canPay, confirmed, followPets } from '../widgets/helpers';
import { explainTags, kindOf, shownQuality, showPetFigure, showStars, showTags } from '../widgets/looks';

/** The pet in its scenery: name, stars, level, traits, and what can be done with it. */
export class PetInfo extends UIbase {
  static {
    register(PetInfo, 'PetInfo');
  }

  private petId = 0;
  private roleId: OtherRole;
  /** Inside the wash and break-through windows there are neither buttons nor traits. */
  private plain = false;

  override InitUI(): void {
    this.bindTouchEnd('btn_lock', () => this.lock(true));
    this.bindTouchEnd('btn_unlock', () => this.lock(false));
    this.bindTouchEnd('btn_reset', this.reset);
    this.bindTouchEnd('btn_dismiss', this.dismiss);
    this.bindTouchEnd('btn_on_battle', () => this.changeBattle(BattleOpt.on));
    this.bindTouchEnd('btn_off_battle', () => this.changeBattle(BattleOpt.off));
    this.bindTouchEnd('btn_tags_info', () => explainTags(this.pet));
    this.bindTouchEnd('btn_share', () => this.ask(async () => G_ChatData.sharePet(this.petId)));
    this.bindTouchEnd('btn_awaken', () => {
      // The window opens also without enough stars: it shows what lies ahead.
      G_PetData.getPetAwakenEnable(this.petId, true);
      void openUI('UI_PetAwaken', this.petId);
    });
    const { ON_PET_RESET_SUCCESS, ON_PET_AWAKEN, ON_PET_LOCK_STATUS_UPDATE } = PET_MSG;
    followPets(
      this,
      () => this.redraw(),
      ON_PET_RESET_SUCCESS,
      ON_PET_AWAKEN,
      ON_PET_LOCK_STATUS_UPDATE,
      COMMON_MSG.FUN_UNLOCK,
    );
    this.on(PET_MSG.ON_PET_LEVEL_UP_SUCCESS, this.onLevelUp);
  }

  override async Show(petId: number, roleId?: OtherRole): Promise<void> {
    this.petId = petId;
    this.roleId = roleId;
    this.redraw();
  }

  EnableUIPetWash(): void {
    this.plain = true;
  }

  /** Also leaves the right half to the attributes. */
  EnableUIPetBreakThrough(): void {
    this.plain = true;
    const stand = this.part('root_stand');
    stand.x = -10;
    stand.setScale(1);
  }

  private get pet(): Pet | undefined {
    return G_PetData.getPetDataByPetId(this.petId, this.roleId);
  }

  private redraw(): void {
    const { pet, petId } = this;
    const name = kindOf(pet)?.Name ?? '';
    this.part('root_name').active = name !== '';
    showNamePlate(this.part('root_name'), name, shownQuality(pet));
    showPetFigure(this.part('root_avatar', Skeleton), pet);
    showStars(this.part('root_star'), pet?.starLevel);
    this.part('root_star').active = Boolean(pet?.starLevel);
    this.part('txt_level', Label).text = pet?.level ? G_PetData.getPetLevelTitle(petId, this.roleId) : '';
    showTags(this.part('root_skill_tag'), this.plain ? undefined : pet);

    const fights = G_PetData.isPetOnBattle(petId);
    const buttons = {
      btn_lock: !pet?.lock,
      btn_unlock: pet?.lock === true,
      btn_reset: true,
      btn_dismiss: true,
      btn_on_battle: !fights,
      btn_off_battle: fights,
      btn_tags_info: player.isFunUnlock(EUnlockId.petHelp),
      btn_share: player.isFunUnlock(EUnlockId.chat),
      btn_awaken: G_PetData.getPetAwakenBtnEnable(petId),
    };
    const own = pet !== undefined && !this.roleId && !this.plain;
    for (const [button, shown] of Object.entries(buttons)) this.part(button).active = own && shown;
  }

  private onLevelUp(petId: number): void {
    if (petId !== this.petId || this.roleId) return;
    this.redraw();
    const effect = this.part('root_petlvup');
    effect.active = false;
    effect.active = true;
  }

  // The next pet does not wait for the answer to the last.

  private lock(locked: boolean): void {
    const { petId } = this;
    void this.ask(() => G_PetData.requestPetlockSwitch(petId, locked), { key: petId });
  }

  private async reset(): Promise<void> {
    const { pet, petId } = this;
    if (!pet) return;
    if (pet.level <= 1 && !pet.wakeLv) return void showTips('Pet_Tips01');
    const costs = G_PetData.getPetResetCost(petId);
    if (!(await confirmed('', { content: 'pet_reset_confirm_content', petId, costs }))) return;
    if (canPay(costs)) await this.ask(() => G_PetData.requestPetReset(petId), { key: petId });
  }

  private async dismiss(): Promise<void> {
    const { petId } = this;
    if (G_PetData.isPetOnBattle(petId)) return void showTips('Pet_Tips03');
    if (G_PetData.isPetOnLock(petId)) return void showTips('Pet_Tips02');
    if (G_PetData.isPetOnHelp(petId)) return void showTips('Pet_Tips04');
    if (await confirmed('', { content: 'pet_dismiss_confirm_content', petId, loses: true }))
      await this.ask(() => G_PetData.requestPetFree(petId), { key: petId });
  }

  private async changeBattle(opt: BattleOpt): Promise<void> {
    const { petId } = this;
    if (opt === BattleOpt.on) GuideData.Instance.doGuide(GUIDE_KEY.petUp);
    if (G_PetData.isPetOnBattle(petId) === (opt === BattleOpt.on)) return void showTips('txt_pet_on_battle_tips_1');
    if (G_PetData.isPetOnHelp(petId) && !(await confirmed(i18nLanguage('Pet_Tips14')))) return;
    await this.ask(() => G_PetData.requestPetBattle(petId, opt), { key: 'battle', choice: `${petId}/${opt}` });
  }
}

const shine = [
  burst({ src: 'ui/ring', size: 240, flat: 0.35, time: 0.6, color: colors.shine }),
  burst({ src: 'ui/beam', size: 160, flat: 1.5, y: 110, time: 0.8, from: 0.75, color: colors.shine }),
  ...sparks({ count: 8, reach: 200, towards: 90, spread: 60, time: 0.8, size: 40, color: colors.shine }),
];

/** What is seldom done with a pet: a small sign, so that it does not compete with the main buttons. */
function Chore({ name, text }: { name: string; text: string }): Element {
  return <PlaceButton name={name} icon={`UIMainWin/UI_Pet/${name}`} text={text} size={46} w={84} />;
}

export function PetInfoPanel(): Element {
  return (
    <Vista name="pet_info" scene="BattleBG/scene_meadow" h={310} use={PetInfo}>
      <node name="root_stand" x={14} y={-122} scale={1.22}>
        <skeleton name="root_avatar" />
        <node name="root_petlvup" active={false}>
          <Effect name="level_up" duration={0.8} lights={shine} />
        </node>
      </node>
      <column align="start" gap={4} margins={{ left: 18, top: 16 }}>
        <NamePlate textName="txt_name" />
        <Stars name="root_star" src="ui/pill_night" size={30} h={38} padding={{ left: 12, right: 12 }} />
        <Text role="sceneSmall" name="txt_level" maxWidth={220} />
      </column>
      <grid w={168} columns={2} gap={0} rowGap={4} margins={{ left: 10, bottom: 12 }}>
        <Chore name="btn_lock" text="Pet_Tips20" />
        <Chore name="btn_unlock" text="Pet_Tips21" />
        <Chore name="btn_reset" text="txt_reset" />
        <Chore name="btn_dismiss" text="txt_dismiss" />
        <Chore name="btn_share" text="分享" />
      </grid>
      <row align="start" gap={8} margins={{ right: 18, top: 18 }}>
        <column name="root_skill_tag" align="end" gap={8} />
        <InfoButton name="btn_tags_info" />
      </row>
      <column gap={8} margins={{ right: 18, bottom: 16 }}>
        <SmallButton name="btn_awaken" tone="blue" text="txt_pet_01" w={140}>
          <Badge of="PET_AWAKEN" />
        </SmallButton>
        <SmallButton name="btn_on_battle" text="txt_on_battle" w={140} />
        <SmallButton name="btn_off_battle" tone="red" text="txt_off_battle" w={140} />
      </column>
    </Vista>
  );
}
