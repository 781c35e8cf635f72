import { TableHelper } from '../../core/TableHelper';
import { Button, Label, type Node, register } from '../../engine';
import { item_role_head } from '../../hero/heads/item_role_head';
import { UserData } from '../../login/UserData';
import type { serverproto } from '../../net/schema';
import { colors } from '../../ui/kit';
import { UIbase } from '../../ui/window/UIbase';

export type DuelResult = serverproto.SCArenaResultAck;

/** Writes a side's texts and gives its head. */
function fillSide(side: Node, name: string, score: number, change: number): item_role_head {
  const label = (part: string) => side.find(part)!.get(Label)!;
  label('lb_name').text = name;
  label('lb_score').text = String(score);
  label('lb_jia').node.active = change > 0;
  label('lb_jia').text = `(+${change})`;
  label('lb_jian').node.active = change <= 0;
  label('lb_jian').text = `(${change})`;
  label('lb_jian').color = change ? colors.lackOnButton : colors.white;
  const head = side.first(item_role_head)!;
  // Any tap closes the result.
  head.part('btn_click', Button).enabled = false;
  return head;
}

/** Both players of an arena fight with their new scores. */
export class battle_vs_result extends UIbase {
  static {
    register(battle_vs_result, 'battle_vs_result');
  }

  bindData(result: DuelResult, opponentUid: string, isRobot = false): void {
    const { targetName, targetScore, targetChangeScore, targetHeadId, targetHeadUrl, targetHeadFrameId } = result;
    void fillSide(
      this.part('layout_my'),
      UserData.Instance.userBase.nick_name ?? '',
      result.score,
      result.changeScore,
    ).Show();
    const head = fillSide(this.part('layout_enemy'), targetName, targetScore, targetChangeScore);
    void head.Show(opponentUid, targetHeadId, targetHeadUrl, targetHeadFrameId, isRobot);
    if (isRobot) head.SetHeadImg(TableHelper.getConfig('RobotCfg', Number(opponentUid))?.RobotAvatar);
  }
}
