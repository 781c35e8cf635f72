import { EGlobalId, ERechargeMonthId, EUnlockId } from '../../core/Enums';
import { TableHelper } from '../../core/TableHelper';
import { player } from '../../data/player';
import { Label, type Node } from '../../engine';
import { PayData } from '../../shop/pay/PayData';
import { showTips } from '../../ui/feedback/tips';
import { setTone } from '../../ui/kit';
import { openUI } from '../../ui/page/opening';
import { BattleData } from '../BattleData';
import { battleSources } from '../battleSources';

/** Shows the speed on its button, which is grey for a player who has only one. */
export function showBattleSpeed(button: Node): void {
  const { battleSpeed, allowMaxBattleSpd } = BattleData.Instance;
  button.find('speed')!.get(Label)!.text = `X${battleSpeed}`;
  setTone(button, allowMaxBattleSpd > 1 ? 'green' : 'grey');
}

/** The first round in which a replay may be skipped. */
export const firstSkippableRound = (): number => Number(TableHelper.getGlobalValue(EGlobalId.firstSkippableRound) || 5);

/** What a speed button does: the next speed, or for a player who has only one, how to get more. */
export function nextBattleSpeed(): void {
  const data = BattleData.Instance;
  const most = data.allowMaxBattleSpd;
  data.battleSpeed = (data.battleSpeed % most) + 1;
  if (most > 1) return;
  void showTips('BattleSpeed_Unlock');
  if (!player.isFunUnlock(EUnlockId.battleSpeed)) return;
  // An automatic climb would close the window that shows the purchase. Each win sets the climb going again.
  battleSources.tower.setAutoFight(false);
  const { MONTH, MONTH_DOUBLE } = ERechargeMonthId;
  const card = PayData.Instance.getMonthPayItem(MONTH_DOUBLE) ? MONTH : MONTH_DOUBLE;
  void openUI('UI_ValuePack_MonthLife', card, false);
}
