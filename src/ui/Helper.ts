import { TableHelper } from '../core/TableHelper';
import { bindItems } from './items/bindItems';
import { fillNodeFromPool } from './items/fillNodeFromPool';
import { resTips, showEquip, showItemIcon } from './items/icons';
import { guideOpenUI, openUI, openUINoTeam, openUITeam, openUITeamFirst } from './page/opening';
import {
  AddHeroBuffAttrPack,
  CheckCanBuy,
  GetCurCharpterLvHeroBuff,
  GetHeroBuffDes,
  IsHeroBuffActive,
} from './playerRules';

/** What features need all the time, under one name. This program itself imports each from its own module. */
export class Helper extends TableHelper {
  static CheckCanBuy = CheckCanBuy;
  static IsHeroBuffActive = IsHeroBuffActive;
  static AddHeroBuffAttrPack = AddHeroBuffAttrPack;
  static GetHeroBuffDes = GetHeroBuffDes;
  static GetCurCharpterLvHeroBuff = GetCurCharpterLvHeroBuff;
  static openUI = openUI;
  static openUINoTeam = openUINoTeam;
  static openUITeam = openUITeam;
  static openUITeamFirst = openUITeamFirst;
  static guideOpenUI = guideOpenUI;
  static fillNodeFromPool = fillNodeFromPool;
  static bindItems = bindItems;
  static showItemIcon = showItemIcon;
  static showEquip = showEquip;
  static resTips = resTips;
}
