import { prefab } from '../../engine';
import { OpenButton, Popup, Row } from '../../ui/kit';
import { Banner, buttonSize, ClaimButtons, Rewards, Steps } from './parts';
import { UI_GameHub } from './UI_GameHub';

const points = [
  ['club_news', '第一时间了解新活动和新玩法'],
  ['club_talk', '和其他冒险者交流阵容与心得'],
  ['club_gift', '参与圈内活动，赢取更多福利'],
] as const;

export default prefab(() => (
  <Popup name="UI_GameHub" use={UI_GameHub} title="福利礼包">
    <Banner of="UI_GameHub" />
    <Steps steps={points} />
    <Rewards title="游戏圈礼包" />
    <Row justify="center" gap={30}>
      <OpenButton name="btn_go" text="前往游戏圈" {...buttonSize} />
      <ClaimButtons />
    </Row>
  </Popup>
));
