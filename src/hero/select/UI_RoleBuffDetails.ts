import { TableHelper } from '../../core/TableHelper';
import { Label, RichText, register } from '../../engine';
import { PopWindow } from '../../ui/window/PopWindow';

/** Tells which heroes a stage favours, and how. */
export class UI_RoleBuffDetails extends PopWindow {
  static {
    register(UI_RoleBuffDetails, 'UI_RoleBuffDetails');
  }

  override init(buffId = 0): void {
    const buff = buffId > 0 ? TableHelper.getConfig('HeroBuffCfg', buffId) : undefined;
    this.part('title', Label).text = buff?.Name ?? '';
    this.part('des', RichText).text = buff?.Desc ?? '';
  }
}
