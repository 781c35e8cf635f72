import { prefab } from '../../engine';
import { Panel, Popup, PrimaryButton, RichText, Text } from '../../ui/kit';
import { PassiveSlot } from '../passives/PetPassiveItem';
import { UI_PetAwakenAttributeChoose } from './UI_PetAwakenAttributeChoose';

export default prefab(() => (
  <Popup
    name="UI_PetAwakenAttributeChoose"
    use={UI_PetAwakenAttributeChoose}
    title="txt_pet_10"
    close={false}
    w={620}
    gap={22}
  >
    <Text role="heading" name="txt_level" />
    <Text role="note" size={26} text="txt_pet_17" />
    <Panel kind="inset" padding={30}>
      <row name="root_choose_list" gap={56} />
    </Panel>
    <Panel h={116} justify="center">
      <Text role="note" name="txt_choose_hint" text="点击被动查看效果" />
      <row name="root_certain_choose" gap={20}>
        <PassiveSlot size={80} />
        <RichText role="heading" name="rtxt_choosed_passive_tips" />
      </row>
    </Panel>
    <PrimaryButton name="btn_confirm" text="txt_confirm" w={260} />
  </Popup>
));
