import { type Element, type LayoutProps, prefab, whole } from '../../../engine';
import { ListWell, Popup, Row, space, TabOff, TabOn, Text } from '../../../ui/kit';
import { RankHeads, RankRow } from '../../rank/RankRows';
import { FlagIcon } from '../parts';
import {
  HerosCanyonRankCell,
  HerosCanyonRankSelf,
  HerosCanyonRankSelfItem,
  HerosCanyonRankTab,
  HerosCanyonRankTarget,
} from './rankPanels';
import { UI_HerosCanyonRank } from './UI_HerosCanyonRank';

function Tab({ name, text }: { name: string; text: string }): Element {
  return (
    <node name={name} w={170} h={68} use={HerosCanyonRankTab}>
      <button name="btn_off" margins={whole} transition="none">
        <TabOff />
      </button>
      <TabOn name="btn_on" />
      <Text role="smallButton" size={28} text={text} y={2} />
    </node>
  );
}

/** Its children are below the list. */
function Ranking({ children, ...props }: LayoutProps): Element {
  return (
    <column w={space.inner} h={100} grow gap={10} active={false} {...props}>
      <RankHeads score="txt_heros_canyon_31">
        <Text role="note" text="txt_heros_canyon_26" w={50} h={34} />
      </RankHeads>
      <ListWell gap={4} empty="txt_rank_no_user">
        <RankRow name="heros_canyon_rank_cell" h={134} use={HerosCanyonRankCell}>
          <Text name="txt_num" w={50} h={44} />
        </RankRow>
      </ListWell>
      {children}
    </column>
  );
}

const foot = {
  src: 'ui/row_on',
  h: 92,
  gap: 10,
  justify: 'center',
  padding: { left: 34, right: 34, bottom: 4 },
} as const;
const flags = (name: string) => [
  <Text text="txt_heros_canyon_47" />,
  <FlagIcon />,
  <Text role="price" size={30} name={name} />,
];

export default prefab(() => (
  <Popup name="UI_HerosCanyonRank" use={UI_HerosCanyonRank} title="txt_heros_canyon_10" height="screen">
    <Row gap={8}>
      <Tab name="tab_0" text="txt_heros_canyon_23" />
      <Tab name="tab_1" text="txt_heros_canyon_24" />
    </Row>
    <Ranking name="HerosCanyonRankSelf" use={HerosCanyonRankSelf}>
      <Row name="heros_canyon_rank_self_item" {...foot} use={HerosCanyonRankSelfItem}>
        <Text text="txt_heros_canyon_27" />
        <Text role="price" size={30} name="txt_num" />
        <node grow h={10} />
        {flags('txt_score')}
      </Row>
    </Ranking>
    <Ranking name="HerosCanyonRankTarget" use={HerosCanyonRankTarget}>
      <Row {...foot}>{flags('txt_flags')}</Row>
    </Ranking>
  </Popup>
));
