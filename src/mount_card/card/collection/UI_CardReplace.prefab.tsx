import { prefab } from '../../../engine';
import { Column, Popup, PrimaryButton, Section } from '../../../ui/kit';
import { calls } from '../../../ui/window/buttons';
import { UI_CardReplace } from './UI_CardReplace';

export default prefab(() => (
  <Popup name="UI_CardReplace" title="替换卡片" use={UI_CardReplace}>
    <Column name="nowCard" />
    <Section text="选择要换下的卡片" />
    <Column name="battleCards" gap={16} />
    <PrimaryButton name="btn_replace" text="替换" w={230} click={calls('replace')} />
  </Popup>
));
