import { BASE_ATTR } from '../../core/Enums';
import type { Cells } from '../store/cells';
import { getTableRow } from '../store/lookups';
import { Row_Base } from '../store/Row_Base';

export class Row_TowerBuffCfg extends Row_Base<Cells<'TowerBuffCfg'>> {
  /** The attributes that the buff gives. */
  get row_attrPack(): Row_Base<Cells<'AttributePackCfg'>> | undefined {
    return getTableRow('AttributePackCfg', this.config.BuffAttributePack);
  }

  haveAttr(attrId: number): boolean {
    const column = BASE_ATTR[attrId] as keyof Cells<'AttributePackCfg'>;
    return Boolean(this.row_attrPack?.config[column]);
  }
}
