import { Common_Quality_Frame_Color, EUnlockId } from '../../core/Enums';
import { i18nLanguage } from '../../core/language';
import { type Attribute, PetCFGUtils } from '../../data/access/PetCFGUtils';
import { player } from '../../data/player';
import { type Label, type Node, type Skeleton, Sprite } from '../../engine';
import { BundleMgr } from '../../ui/assets/BundleMgr';
import { GameMgr } from '../../ui/GameMgr';
import { openUI } from '../../ui/page/opening';
import { showSkillTags } from '../../ui/widgets/SkillTag';
import { G_PetData, type Pet, qualityOf } from '../PetData';
import { tagsOf } from '../petRules';

/** A pet or a kind. */
type Kind = { configId: number } | undefined;

export const kindOf = (pet: Kind) => pet && PetCFGUtils.getCFGPetById(pet.configId);

/** The quality that decides colours and frames. */
export const shownQuality = (pet: Kind): number => qualityOf(pet) || 1;

const nameColor = (pet: Kind): string => Common_Quality_Frame_Color[shownQuality(pet)]!;

export const levelText = (level: number): string => i18nLanguage('txt_level', { level });

export const colored = (text: string, color: string): string => `<color=${color}>${text}</color>`;

/** Writes the pet's name, or another text, in the colour of its quality. */
export function showName(label: Label, pet: Kind, text = kindOf(pet)?.Name ?? ''): void {
  Object.assign(label, { text, color: nameColor(pet) });
}

/** Fills the kit's `Stars` with those of the pet's current tier. */
export function showStars(stars: Node, starLevel = 0): void {
  const { num, quality } = G_PetData.calShowStar(starLevel);
  for (const [i, star] of stars.children.entries()) {
    star.active = i < num;
    star.get(Sprite)!.path = GameMgr.Instance.getStarFramePath(quality);
  }
}

/** The figure that each skeleton was last given: redrawing a window must not restart its animation. */
const figures = new WeakMap<Skeleton, string>();

/** Lets a pet stand idle; without one the skeleton is empty. */
export function showPetFigure(skeleton: Skeleton, pet: Kind): void {
  const npc = PetCFGUtils.getCFGPetNPCById(kindOf(pet)?.PetImg ?? 0);
  skeleton.node.active = npc !== undefined;
  if (!npc || figures.get(skeleton) === npc.spinePath) return;
  figures.set(skeleton, npc.spinePath);
  skeleton.node.setScale(npc.UIScale || 1);
  BundleMgr.loadSpine(npc.spinePath, skeleton).then(
    loaded => loaded && skeleton.play('idle', true),
    () => figures.delete(skeleton),
  );
}

export function explainTags(pet: Kind): void {
  void openUI('UI_PetSkillTagInfo', tagsOf(kindOf(pet)?.Label));
}

/** The traits of a kind. Most windows hide them until assisting is open, which is when they begin to matter. */
export function showTags(container: Node, pet: Kind, always = false): void {
  const shown = always || player.isFunUnlock(EUnlockId.petHelp);
  showSkillTags(container, (shown && kindOf(pet)?.Label) || '', () => explainTags(pet));
}

/** The name and description of a skill as rich text. */
export function skillText(skillId: number | undefined, nameInk: string, descInk: string, colon = '：'): string {
  const skill = PetCFGUtils.getCFGSkillBySkillId(skillId ?? 0);
  return skill ? colored(skill.Name + colon, nameInk) + colored(skill.Desc, descInk) : '';
}

/** The skill that a new pet of this kind has. */
export const firstSkill = (configId: number) => PetCFGUtils.getCFGPetSkillById(configId, 1)?.Skill;

export function ownAttributes(pet: Pet | undefined): Attribute[] {
  return pet ? PetCFGUtils.getCFGPetAttributes(pet.configId, pet.level, pet.starLevel) : [];
}
