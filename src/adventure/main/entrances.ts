import { EUnlockId, GUIDE_KEY } from '../../core/Enums';
import { FishBadge } from '../../fish/entry/item_fish_MainUI';
import { CardBadge } from '../../mount_card/card/collection/item_card_MainUI';
import { MountBadge } from '../../mount_card/mount/item_Mount_MainUI';
import { TalentBadge } from '../../partner_talent/talent/item_talent_MainUI';
import { IdleEntrance } from '../idle/AdventureAFKEntrace';
import type { Entrance } from './MainButtons';

// The buttons around the main screen, one line each, in the order of the screen. A button either calls a
// method of `UI_Main` (`does`) or opens a page (`page`, with the guide steps that wait for it in `guide`).
// An entrance with a look of its own, such as a banner or a column of activities, is given as its layout function.

// biome-ignore format: one entrance a line
export const leftEntrances: readonly Entrance[] = [
  { name: 'mailBtn', text: '邮件', icon: 'FunUnlock/mail', unlock: EUnlockId.mail, does: 'B_goToMail' },
  IdleEntrance,
  { name: 'mountBtn', text: '坐骑', icon: 'FunUnlock/mount', unlock: EUnlockId.mounts, does: 'B_mount', points: ['MOUNT_LVUP'], badge: MountBadge },
  { name: 'root_suit', text: '套装', icon: 'FunUnlock/suit', unlock: EUnlockId.suits, does: 'B_suit', rays: 'suitEffect' },
];

// biome-ignore format: one entrance a line
export const rightEntrances: readonly Entrance[] = [
  { name: 'nav_4', text: '冒险', icon: 'FunUnlock/adventure', unlock: EUnlockId.chapters, does: 'B_gotoFight', points: ['NEW_CHAPTER_REWARD'] },
  { name: 'btn_fish', text: '钓鱼', icon: 'FunUnlock/fish', unlock: EUnlockId.fishing, does: 'B_fish', badge: FishBadge },
  { name: 'btn_talent', text: '专精', icon: 'FunUnlock/talent', unlock: EUnlockId.talents, page: 'UI_Talent', guide: [GUIDE_KEY.mainTalent], badge: TalentBadge },
];

// biome-ignore format: one entrance a line
export const dockEntrances: readonly Entrance[] = [
  { name: 'challengeBtn', text: '挑战', icon: 'FunUnlock/boss', unlock: EUnlockId.challenges, does: 'B_challenge' },
  { name: 'btn_pet', text: '随从', icon: 'FunUnlock/pet', unlock: EUnlockId.pets, does: '_onBtnPet', points: ['PET_ENTRACE'], slot: 'root_pet' },
  { name: 'homeBtn', text: '家园', icon: 'FunUnlock/territory', unlock: EUnlockId.bag, does: 'B_showHomeList', size: 100 },
  { name: 'btn_card', text: '符文卡', icon: 'FunUnlock/card', unlock: EUnlockId.cards, does: 'B_cards', badge: CardBadge },
  { name: 'nav_1', text: '公会', icon: 'FunUnlock/guild', unlock: EUnlockId.guild, does: '_onBtnGuild', points: ['GUILD_ENTRACE'] },
];
