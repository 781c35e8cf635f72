import type { PageName } from '../../ui/page/pageTable';

/** What is there when the login page has gone. */
export const firstPages: readonly PageName[] = ['UI_guide', 'Scene_main', 'UI_Main'];

/** Layouts that the main screen asks for as it opens. The build packs them into one file with the pages. */
export const widgets = [
  'item_redpoint',
  'item_redpoint_point',
  'item_dropEquip',
  'item_equip',
  'npc_role',
  'UI_MainActivity',
  'item_season_UImain',
  'item_herald',
  'item_notice',
  'chat_entrace',
  'pet_head_item',
  'textBubble_lootdrop_boss',
  'item_privilegeCard',
  'item_powerChange',
];
