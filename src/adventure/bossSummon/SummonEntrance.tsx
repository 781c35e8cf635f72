import { EUnlockId } from '../../core/Enums';
import { clickOf, type Element } from '../../engine';
import { Bar, colors, Text } from '../../ui/kit';
import { RedPoint } from '../../ui/redpoint/RedPoint';
import { item_funUnlockCtr } from '../item_funUnlockCtr';
import { Padlock, turning } from '../main/MainButtons';
import { LootDropBossSummonEntrace } from './LootDropBossSummonEntrace';

/** The button of the main screen that leads to the summoning of bosses. */
export function SummonEntrance(): Element {
  return (
    <button
      name="btn_dragon_summon"
      w={108}
      h={100}
      click={clickOf(LootDropBossSummonEntrace, 'onTap')}
      use={[
        LootDropBossSummonEntrace,
        [item_funUnlockCtr, { unlockId: EUnlockId.bossSummon }],
        [RedPoint, { redPointType: ['LOOTDROP_BOSS_SUMMON'] }],
      ]}
    >
      <clips name="anim" of={{ turning }} play active={false} y={13}>
        <sprite src="ui/rays_small" w={140} h={140} color={colors.shine} />
      </clips>
      <sprite name="sp" src="FunUnlock/demon" w={78} h={78} y={13} fit="inside" />
      <Padlock margins={{ right: 6, bottom: 26 }} />
      <Bar name="pb_boss_summon" tone="purple" textName="txt_boss_summon_pb" w={104} h={26} y={-36} />
      <row
        name="root_dragon_summon_num"
        src="ui/card"
        h={40}
        y={-34}
        gap={4}
        padding={{ left: 12, right: 12, bottom: 3 }}
      >
        <Text size={22} text="魔王" />
        <Text name="txt_dragon_summon_num" />
      </row>
    </button>
  );
}
