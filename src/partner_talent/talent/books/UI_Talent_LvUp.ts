import { TALENT_MSG } from '../../../core/Enums';
import { attrName } from '../../../data/access/attributes';
import type { Row_TalentCfg, Row_TalentLvCfg } from '../../../data/rows/talents';
import { Label, RichText, register } from '../../../engine';
import { GameMgr } from '../../../ui/GameMgr';
import { ECostShow, item_cost } from '../../../ui/items/item_cost';
import { showAffordable } from '../../../ui/items/showAffordable';
import { showCornerHint } from '../../../ui/redpoint/showRedPoint';
import { Effect_Enum, playSound } from '../../../ui/sound/SoundMgr';
import { MiddleWindow } from '../../../ui/window/MiddleWindow';
import { UIbase } from '../../../ui/window/UIbase';
import { item_talent_star } from '../item_talent_star';
import { TalentData } from '../TalentData';
import type { TALENT_TYPE } from '../talentRules';

/** A book at one of its levels. */
export class item_talent extends UIbase {
  static {
    register(item_talent, 'item_talent');
  }

  override init({ config }: Row_TalentLvCfg): void {
    const row = TalentData.getTalentById(config.TalentId);
    this.part('title', Label).text = row?.item?.name ?? '';
    this.part('lv', Label).text = `${config.Level}级`;
    if (row) this.part('item_talent_star', item_talent_star).init(row);
  }
}

/** Raises a book level by level, and closes at the last one. */
export class UI_Talent_LvUp extends MiddleWindow {
  static {
    register(UI_Talent_LvUp, 'UI_Talent_LvUp');
  }

  private row: Row_TalentCfg | undefined;

  override InitUI(): void {
    this.on(TALENT_MSG.CHANGE, this.reset);
  }

  override init(type: TALENT_TYPE, index: number): void {
    this.row = TalentData.getTalentList(type)[index];
    this.reset();
  }

  reset(): void {
    const { row } = this;
    const now = row?.LvCfg;
    const next = now && TalentData.nextLvRow(now);
    if (!row || !now || !next) {
      this.close();
      return;
    }
    this.part('item_talent_left', item_talent).init(now);
    this.part('item_talent_right', item_talent).init(next);
    const write = (line: string, texts: Record<string, unknown>) => {
      for (const [name, text] of Object.entries(texts))
        this.part(line).child(name)!.get(Label)!.text = String(text ?? '');
    };
    const [attribute] = row.attr;
    write('attrChange', {
      title: attribute && attrName(attribute.key),
      before: attribute?.val,
      after: row.nextLvAttr[0]?.val,
    });
    write('skillChange', {
      before: `${now.skill?.config.SkillLV ?? 0}级`,
      after: `${next.skill?.config.SkillLV ?? 0}级`,
    });
    this.part('nextLvDesc', RichText).text = now.skill?.config.NextLvDesc ?? '';
    void this.part('item_cost', item_cost).Show(
      { Id: row.config.TalentPiece, num: now.config.Cost },
      ECostShow.both,
      true,
    );
    showCornerHint(this.part('btn_lvUp'), row.canLvUp);
    showAffordable(this.part('btn_lvUp'), row.config.TalentPiece, row.progress.total);
  }

  async B_lvUp(): Promise<void> {
    const { row } = this;
    if (!row) return;
    const { Id, TalentPiece } = row.config;
    const upgrade = async () =>
      GameMgr.Instance.checkItemEnough(TalentPiece, row.progress.total, true) && TalentData.talentBookUpgrade(Id);
    if (await this.ask(upgrade, { key: Id })) playSound(Effect_Enum.levelup);
  }
}
