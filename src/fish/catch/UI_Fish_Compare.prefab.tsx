import { prefab } from '../../engine';
import { Check, DangerButton, Popup, PrimaryButton, Row, Section, space, Text } from '../../ui/kit';
import { BoxWords } from '../../ui/widgets/Setting';
import { NewFishCard } from './item_fish_newfish';
import { TrophyLayout } from './Trophy';
import { UI_Fish_Compare } from './UI_Fish_Compare';

/** Room beside the first and the last card, so that each can stand in the middle. */
const beside = (space.inner + 24 - 530) / 2;

export default prefab(() => (
  <Popup name="UI_Fish_Compare" use={UI_Fish_Compare} title="上钩啦" gap={10}>
    <TrophyLayout h={190} />
    <NewFishCard />
    <Section text="水族箱" />
    <scroll name="oldFishSV" horizontal w={space.inner + 24} h={372}>
      <row name="list" h={372} gap={4} padding={{ left: beside, right: beside }} />
    </scroll>
    <Row justify="center">
      <Check name="autoCompareCheck" />
      <Text text="替换后自动分解原鱼类" use={BoxWords} />
    </Row>
    <Row justify="center" gap={60}>
      <DangerButton name="btn_cancel" text="分解" w={230} h={84} />
      <PrimaryButton name="btn_confirm" text="替换" w={230} h={84} />
    </Row>
  </Popup>
));
