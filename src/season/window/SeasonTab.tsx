import { type Element, register } from '../../engine';
import { Badge, type BadgeProps, Row, TabOff, TabOn, Text } from '../../ui/kit';
import { UIbase } from '../../ui/window/UIbase';

/** A tab within a page. A tap on it while it is not chosen calls `CallBack` with its index. */
export class SeasonTab extends UIbase {
  static {
    register(SeasonTab, 'SeasonTab');
  }

  private index = 0;

  override InitUI(): void {
    this.bindTouchEnd('btn_off', () => this.CallBack(this.index));
  }

  override async Show(index: number, chosen: boolean): Promise<void> {
    this.index = index;
    this.part('btn_on').active = chosen;
    this.part('btn_off').active = !chosen;
  }
}

/** The tabs "tab_0", "tab_1", … of a page. Their labels are "txt_on" and "txt_off". */
export function SeasonTabs({ tabs }: { tabs: readonly { text?: string; points?: BadgeProps['of'] }[] }): Element {
  const size = { w: 230, h: 56 };
  return (
    <Row justify="center" gap={16}>
      {tabs.map(({ text = '', points }, i) => (
        <node name={`tab_${i}`} {...size} use={SeasonTab}>
          <button name="btn_off" {...size} active={i > 0}>
            <TabOff />
            <Text role="smallButton" text={text} name="txt_off" />
          </button>
          <node name="btn_on" {...size} active={i === 0}>
            <TabOn />
            <Text role="smallButton" text={text} name="txt_on" />
          </node>
          {points && <Badge of={points} />}
        </node>
      ))}
    </Row>
  );
}
