import { strToKv } from '../../../core/cellText';
import { attrName, attrNumString } from '../../../data/access/attributes';
import { Label, type Node, register } from '../../../engine';
import { MiddleWindow } from '../../../ui/window/MiddleWindow';
import { PartnerData } from '../PartnerData';
import { attributeText, privilegeText } from '../partnerTexts';

/** Writes into the prepared lines of a section, each text into the label of that name, and hides the other lines. */
function fillLines(section: Node, lines: Record<string, string>[]): void {
  for (const [index, line] of section.children.entries()) {
    line.active = index < lines.length;
    for (const [name, text] of Object.entries(lines[index] ?? {})) line.child(name)!.get(Label)!.text = text;
  }
}

/** What a partner gives: the sum of its levels, and the highest bonuses reached. */
export class UI_PartnerAttri extends MiddleWindow {
  static {
    register(UI_PartnerAttri, 'UI_PartnerAttri');
  }

  override init(partnerId: number): this {
    const team = PartnerData.Instance;
    const level = team.levelOf(partnerId);
    const reached = team
      .levelRows(partnerId)
      .map(({ config }) => config)
      .filter(({ Level }) => Level <= level);
    const sums = new Map<number, number>();
    for (const { key, val } of reached.flatMap(({ LvAttribute }) => strToKv(LvAttribute)))
      sums.set(key, (sums.get(key) ?? 0) + val);
    fillLines(
      this.part('layout_attr'),
      [...sums].map(([key, val]) => ({ label: attrName(key), num: attrNumString({ key, val }) })),
    );
    const bonuses = [
      attributeText(reached.findLast(row => row.ExtraAttribute)?.ExtraAttribute),
      privilegeText(reached.findLast(row => row.ExtraPrivilege)?.ExtraPrivilege),
    ].filter(Boolean);
    fillLines(
      this.part('layout_talent'),
      bonuses.map(label => ({ label })),
    );
    this.part('lb_none').active = !bonuses.length;
    return this;
  }
}
