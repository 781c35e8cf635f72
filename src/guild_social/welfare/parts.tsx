import { type Element, type NodeProps, whole } from '../../engine';
import { GoButton, LabelledButton, Panel, Row, Section, space, Text } from '../../ui/kit';
import { RewardRow } from '../../ui/widgets/RewardRow';
import { entries, type WelfareEntry } from './entries';

const picture = (name: string) => `UIMainWin/UI_Welfare/${name}`;
export const buttonSize = { w: 260, h: 88 };

/** The banner of the entry that opens a page. */
export function Banner({ of, ...props }: NodeProps & { of: WelfareEntry['page'] }): Element {
  const { banner, name, note } = entries.find(({ page }) => page === of)!;
  return (
    <node w={space.inner} h={160} {...props}>
      <sprite src={picture(banner)} margins={whole} />
      <Text role="title" letterSpacing={3} text={name} ax={0} x={-284} y={28} />
      <Text role="smallButton" size={24} text={note} ax={0} x={-282} y={-30} />
    </node>
  );
}

/** Numbered lines, each with its picture. */
export function Steps({ steps }: { steps: readonly (readonly [icon: string, text: string])[] }): Element {
  return (
    <Panel gap={8} padding={20}>
      {steps.map(([icon, text], i) => (
        <Row gap={14}>
          <sprite src={picture(icon)} w={64} h={64} />
          <Text text={`${i + 1}. ${text}`} align="left" w={510} />
        </Row>
      ))}
    </Panel>
  );
}

export function Rewards({ title }: { title: string }): Element {
  return (
    <column stretch gap={10}>
      <Section text={title} />
      <RewardRow name="root_rewards" iconScale={1} w={600} />
    </column>
  );
}

/** One place for the claim button, the claimed one and those among the children. */
export function ClaimButtons({ children }: NodeProps): Element {
  return (
    <node {...buttonSize}>
      <GoButton name="btn_claim" text="领取" {...buttonSize} />
      <LabelledButton name="btn_claimed" tone="grey" text="已领取" {...buttonSize} active={false} />
      {children}
    </node>
  );
}
