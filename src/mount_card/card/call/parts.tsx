import { EItemId } from '../../../core/Enums';
import { type Element, Label, type NodeProps, ProgressBar } from '../../../engine';
import { Helper } from '../../../ui/Helper';
import { Bar, colors, OpenButton, PrimaryButton, Text } from '../../../ui/kit';
import { calls } from '../../../ui/window/buttons';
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

/** The single call and the five-call, each under its tickets. */
export function CallButtons(props: NodeProps): Element {
  const tickets = (count: number) => (
    <row src="ui/pill_brown" h={44} gap={8} padding={{ left: 8, right: 20 }}>
      <sprite name={`icon_${count}`} w={38} h={38} fit="inside" />
      <Text role="pill" name={`ticket_${count}`} />
    </row>
  );
  return (
    <row gap={70} {...props}>
      <column gap={8}>
        {tickets(1)}
        <OpenButton name="singleBtn" text="单抽" w={230} click={calls('B_call_1')} />
      </column>
      <column gap={8}>
        {tickets(5)}
        <PrimaryButton name="fiveBtn" text="5连抽" w={230} click={calls('B_call_5')} />
      </column>
    </row>
  );
}

export const ticketsOwned = (): number => CardsData.Instance.roleCardInfo?.summonKey ?? 0;

export function showTickets(owner: GuiWindow): void {
  const owned = ticketsOwned();
  for (const count of [1, 5]) {
    const color = owned < count ? colors.lackOnButton : colors.white;
    Object.assign(owner.part(`ticket_${count}`, Label), { text: `${owned}/${count}`, color });
    Helper.resTips(owner.part(`icon_${count}`), EItemId.runeCard);
  }
}
