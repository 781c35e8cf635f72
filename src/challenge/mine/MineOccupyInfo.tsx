import { MINE_MSG } from '../../core/Enums';
import { i18nLanguage } from '../../core/language';
import { type Element, Label, RichText as Rich, register } from '../../engine';
import { Dot, RichText, SmallButton, Text } from '../../ui/kit';
import { UIbase } from '../../ui/window/UIbase';
import { MineCFGUtils } from './MineCFGUtils';
import { G_MineData } from './MineData';
import { protectionLine, rewardTimeLine } from './mineTexts';
import { Output, showOutput } from './parts';

/** What the player holds, and the chest with its output. */
export class MineOccupyInfo extends UIbase {
  static {
    register(MineOccupyInfo, 'MineOccupyInfo');
  }

  private m_mineId: number | undefined;

  override InitUI(): void {
    this.bindTouchEnd('btn_reward', () => this.ask(() => G_MineData.requestGetReward()));
    this.bindTouchEnd('btn_locate', () => this.emit(MINE_MSG.EVENT, MINE_MSG.MINE_LOCATE, this.m_mineId));
    this.on(MINE_MSG.EVENT, (kind: MINE_MSG) => kind === MINE_MSG.MINE_REWARD_BOX_COINT_UPDATE && this.showChest());
  }

  override async Show(): Promise<void> {
    const id = G_MineData.getCurrentOccupyMineId();
    this.m_mineId = id;
    for (const name of ['root_occupy', 'btn_locate']) this.part(name).active = Boolean(id);
    // The ruin that all share is never attacked, so it needs no protection.
    this.part('rtxt_protect_time').active = Boolean(id && MineCFGUtils.getCFGOccupyNumLimit(id));
    this.part('root_none').active = !id;
    const name = MineCFGUtils.getCFGById(id)?.Name ?? '';
    this.part('txt_name', Label).text = i18nLanguage('txt_mine_tips_06') + name;
    this.part('txt_area', Label).text = `${i18nLanguage('txt_mine_tips_10')}${name}-${(id ?? 0) % 100}`;
    showOutput(this, id);
    this.showChest();
    this.update();
  }

  override update(): void {
    const id = this.m_mineId;
    const left = id ? G_MineData.getMineRewardLeftTime(id) : G_MineData.getLeftRewardTime();
    this.part('rtxt_reward_time', Rich).text = rewardTimeLine(left);
    if (id) this.part('rtxt_protect_time', Rich).text = protectionLine(G_MineData.getMineProtectLeftTime(id));
  }

  private showChest(): void {
    const count = G_MineData.getRewardBoxNum();
    this.part('btn_reward').active = count > 0;
    this.part('txt_reward_num', Label).text = String(count);
  }
}

export function OccupyPanel(): Element {
  const size = 23;
  return (
    <row name="mine_occupy_info" src="ui/card" stretch h={160} padding={{ left: 18, right: 14 }} use={MineOccupyInfo}>
      <column w={10} grow align="start" gap={2}>
        <Text name="root_none" role="heading" size={28} text="txt_mine_tips_30" h={48} />
        <column name="root_occupy" align="start" gap={2} active={false}>
          <Text name="txt_name" size={28} />
          <row gap={18}>
            <Text name="txt_area" size={size} />
            <Output size={size} />
          </row>
        </column>
        <RichText name="rtxt_reward_time" size={size} />
        <RichText name="rtxt_protect_time" size={size} active={false} />
      </column>
      <column w={148} gap={2}>
        <button name="btn_reward" w={96} h={88} active={false}>
          <sprite src="ui/halo" w={130} h={130} />
          <sprite src="UIMainWin/UI_Mine/chest" w={88} h={88} />
          <Text role="count" name="txt_reward_num" y={-28} />
          <Dot margins={{ top: 0, right: -6 }} />
        </button>
        <SmallButton name="btn_locate" tone="blue" h={52} text="txt_mine_tips_11" active={false} />
      </column>
    </row>
  );
}
