import { Label, register, Skeleton } from '../../engine';
import { appear } from '../../ui/effects/movements';
import { showSpine } from '../../ui/heroFigure';
import { Festivity, Joy } from '../../ui/kit';
import { MiddleWindow } from '../../ui/window/MiddleWindow';
import { RoleData } from '../RoleData';
import { rankAttributes, rankOf } from './ranks';
import { UI_Transfer_Animation } from './UI_Transfer_Animation';

/** Compares the former rank at its level cap with the new one a level above it. */
export class UI_Transfer_Success extends MiddleWindow {
  static {
    register(UI_Transfer_Success, 'UI_Transfer_Success');
  }

  override init(): void {
    void this.node.all(Festivity)[0]!.celebrate(Joy.huge);
    const { stage, npcId } = RoleData.Instance;
    void showSpine(this.part('spine', Skeleton), npcId ?? 0);
    const [before, now] = [rankOf(stage - 1), rankOf(stage)];
    if (!before || !now) return;
    const after = rankAttributes(now, before.LvMax + 1);
    const lines = [
      [before.Name, now.Name],
      ...rankAttributes(before, before.LvMax).map(({ caption, value }, i) => [caption + value, `${after[i]!.value}`]),
    ];
    const rows = this.part('attrs').children;
    for (const [i, [left, right]] of lines.entries()) {
      rows[i]!.child('label1')!.get(Label)!.text = left!;
      rows[i]!.child('label2')!.get(Label)!.text = right!;
    }
    void appear(rows);
  }

  override _afterClose(): void {
    UI_Transfer_Animation.Instance?.close();
  }
}
