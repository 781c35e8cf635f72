import { formatRemainingTime } from '../../core/common/durations';
import { ADVENTURE_AFK_MSG, EUnlockId, GUIDE_KEY } from '../../core/Enums';
import { clickOf, type Element, Label, type Node, register } from '../../engine';
import { Tag, Text } from '../../ui/kit';
import { openUI } from '../../ui/page/opening';
import { UIbase } from '../../ui/window/UIbase';
import { GuideData } from '../guide/GuideData';
import { item_funUnlockCtr } from '../item_funUnlockCtr';
import { G_AdventureAFKData } from './AdventureAFKData';

/** The chest on the main screen that counts the idle time and leads to its rewards. */
export class AdventureAFKEntrace extends UIbase {
  static {
    register(AdventureAFKEntrace, 'AdventureAFKEntrace');
  }

  private shownTime = -1;

  override InitUI(): void {
    this.on(ADVENTURE_AFK_MSG.EVENT, this.refresh);
  }

  override onEnable(): void {
    this.refresh();
  }

  getGuideTarget(key: GUIDE_KEY): Node | undefined {
    return key === GUIDE_KEY.mainAfk ? this.part('btn_click') : undefined;
  }

  private refresh(): void {
    const { num } = G_AdventureAFKData.getBoxNum();
    this.part('txt_boxNum', Label).text = `${num}`;
    this.part('txt_boxNum').parent!.active = num > 0;
  }

  override update(): void {
    const { time, limit } = G_AdventureAFKData.getIdleTotalTime();
    if (time === this.shownTime) return;
    this.shownTime = time;
    const full = time > 0 && time >= limit;
    this.part('root_is_max').active = full;
    this.part('root_idle_time').active = !full;
    this.part('txt_idleTime', Label).text = formatRemainingTime(time);
  }

  open(): void {
    void GuideData.Instance.runDelay(GUIDE_KEY.mainAfk);
    void openUI('UI_AdventureAFK');
  }
}

export function IdleEntrance(): Element {
  return (
    <node name="adventureAFK_entrace" w={92} h={100} use={AdventureAFKEntrace}>
      <button
        name="btn_click"
        w={92}
        h={100}
        click={clickOf(AdventureAFKEntrace, 'onClickBtn', 'open')}
        use={[item_funUnlockCtr, { unlockId: EUnlockId.chapters }]}
      >
        <sprite src="FunUnlock/idle" w={78} h={78} y={11} />
        <node name="root_idle_time" y={-38} active={false}>
          <Text role="sceneSmall" size={22} name="txt_idleTime" />
        </node>
        <node name="root_is_max" y={-36} scale={0.85} active={false}>
          <Tag text="txt_common_max" />
        </node>
        <sprite src="ui/dot" w={38} h={38} margins={{ right: -4, top: -4 }} active={false}>
          <Text role="pill" size={21} name="txt_boxNum" y={1} />
        </sprite>
        <sprite name="lock" src="ui/lock" w={34} h={34} margins={{ right: 0, bottom: 24 }} active={false} />
      </button>
    </node>
  );
}
