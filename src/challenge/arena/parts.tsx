import { type ClickEvent, type Element, whole } from '../../engine';
import { Text, type TextRole } from '../../ui/kit';

/** The ticket's icon "cost_icon" and the count "lb_ticket" in a pill, with a way to buy more. */
export function TicketPill({ buy }: { buy: ClickEvent }): Element {
  return (
    <row src="ui/pill_brown" h={46} gap={8} padding={{ left: 6, right: 10 }}>
      <button name="btn_add_ticket" margins={whole} transition="none" click={buy} />
      <sprite name="cost_icon" w={40} h={40} fit="inside" />
      <Text role="pill" name="lb_ticket" />
      <sprite src="ui/plus" w={32} h={32} />
    </row>
  );
}

/** A fight power after its icon. */
export function Power({ name, role = 'price', size = 26 }: { name: string; role?: TextRole; size?: number }): Element {
  return (
    <row gap={2}>
      <sprite src="ui/power" w={size + 2} h={size + 2} />
      <Text role={role} size={size} name={name} />
    </row>
  );
}
