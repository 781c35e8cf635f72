import { type ClickEvent, type Element, Label, type NodeProps } from '../../engine';
import { CostLine } from '../items/CostLine';
import { resTips } from '../items/icons';
import { item_cost } from '../items/item_cost';
import { showCrystals } from '../items/showAffordable';
import { colors, OpenButton, setTone, Text } from '../kit';
import type { GuiWindow } from '../window/GuiWindow';

const draws = [
  { count: 1, name: 'singleBtn', text: '单抽' },
  { count: 5, name: 'fiveBtn', text: '5连抽' },
];

/** The single draw and the five-draw, each below its tickets: see `showDraws`. */
export function DrawButtons({ clicks, ...props }: NodeProps & { clicks: readonly ClickEvent[] }): Element {
  return (
    <row gap={70} {...props}>
      {draws.map(({ count, name, text }, i) => (
        <column gap={8}>
          <row src="ui/pill_brown" h={44} gap={8} padding={{ left: 8, right: 20 }}>
            <sprite name={`icon_${count}`} w={38} h={38} fit="inside" />
            <Text role="pill" name={`ticket_${count}`} />
            <CostLine role="pill" name={`spar_${count}`} active={false} />
          </row>
          <OpenButton name={name} text={text} w={230} click={clicks[i]!} />
        </column>
      ))}
    </row>
  );
}

/** Crystals for a number of missing tickets. */
export type CrystalPrice = (missing: number) => number;

/** The largest draw that the tickets pay for is golden. Without `crystals` nothing else pays. */
export function showDraws(owner: GuiWindow, ticket: number, owned: number, crystals?: CrystalPrice): void {
  const best = draws.findLast(({ count }) => owned >= count);
  for (const draw of draws) {
    const { count, name } = draw;
    const color = owned < count ? colors.lackOnButton : colors.white;
    Object.assign(owner.part(`ticket_${count}`, Label), { text: `${owned}/${count}`, color });
    resTips(owner.part(`icon_${count}`), ticket);
    setTone(owner.part(name), draw === best ? 'gold' : 'blue');
    if (!crystals) continue;
    showCrystals(owner.part(name), owner.part(`spar_${count}`, item_cost), crystals(Math.max(0, count - owned)));
  }
}
