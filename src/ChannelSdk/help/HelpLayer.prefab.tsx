import { prefab, whole } from '../../engine';
import { HelpLayer } from './HelpLayer';
import { colors, HelpButton } from './pages';

export default prefab(() => (
  <block name="HelpLayer" margins={whole} use={HelpLayer}>
    <shape color={colors.back} margins={whole} />
    <node name="contentView" margins={{ ...whole, bottom: 140 }} />
    <column name="noDataView" gap={40} active={false}>
      <label text="网络连接失败，请尝试重连" size={30} color={colors.soft} />
      <HelpButton name="reButton" text="重新连接" full />
    </column>
    <HelpButton name="backButton" text="返回游戏" margins={{ x: 0, bottom: 50 }} />
  </block>
));
