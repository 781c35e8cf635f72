import { EItemId, EPrivilege } from '../../../core/Enums';
import { type Element, Label, type NodeProps, ProgressBar } from '../../../engine';
import { RoleData } from '../../../hero/RoleData';
import { Bar, Text } from '../../../ui/kit';
import { type CrystalPrice, showDraws } from '../../../ui/widgets/DrawButtons';
import type { GuiWindow } from '../../../ui/window/GuiWindow';
import { CardsData } from '../CardsData';

// What the call window and the result window both have.

export const CARD_BACK = 'UIMainWin/UI_Card_RES/card_back';

/** The way to the guaranteed card, which waits at its end under the name `markName`. */
export function GuaranteeBar({
  markName,
  dark = false,
  children,
  ...props
}: NodeProps & { markName: string; dark?: boolean }): Element {
  return (
    <node w={620} h={104} {...props}>
      <Text role={dark ? 'scene' : 'body'} text="保底进度" ax={0} x={-296} y={24} />
      <Bar name="ProgressBar" tone="purple" w={540} h={34} x={-32} y={-18} textName="progressLbl" />
      <node name={markName} x={262} y={-4}>
        <sprite src="UIMainWin/UI_Card_RES/effect_cardzhlv3" w={130} h={130} />
        <sprite src={CARD_BACK} w={62} h={85} angle={-10} />
        {children}
      </node>
    </node>
  );
}

export function showGuarantee(owner: GuiWindow, count: number, total: number): void {
  owner.part('ProgressBar', ProgressBar).progress = count / total;
  owner.part('progressLbl', Label).text = `${Math.floor(count)}/${total}`;
}

export const ticketsOwned = (): number => CardsData.Instance.roleCardInfo?.summonKey ?? 0;

/** In some seasons tickets are cheaper. */
export const crystalPrice: CrystalPrice = missing => {
  const percent = RoleData.Instance.getPrivilegeVal(EPrivilege.cardTicketPrice) || 100;
  return (missing * CardsData.Instance.getSparCost() * percent) / 100;
};

export const showTickets = (owner: GuiWindow): void => showDraws(owner, EItemId.runeCard, ticketsOwned(), crystalPrice);
