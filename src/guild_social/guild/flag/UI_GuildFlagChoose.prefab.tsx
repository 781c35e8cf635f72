import { prefab } from '../../../engine';
import { ListWell, Popup, PrimaryButton } from '../../../ui/kit';
import { GuildFlag } from './GuildFlag';
import { FLAGS_PER_ROW, GuildFlagChooseCell, UI_GuildFlagChoose } from './UI_GuildFlagChoose';

export default prefab(() => (
  <Popup name="UI_GuildFlagChoose" use={UI_GuildFlagChoose} title="UI_Title_GuildFlagChoose" height={940}>
    <node w={300} h={240}>
      <sprite src="ui/halo" w={320} h={320} />
      <GuildFlag name="preview" scale={1.1} />
    </node>
    <ListWell gap={0}>
      <row name="guild_flag_choose_cell" use={GuildFlagChooseCell} w={618} h={150} gap={28} padding={{ left: 23 }}>
        {Array.from({ length: FLAGS_PER_ROW }, () => (
          <GuildFlag scale={0.53} />
        ))}
      </row>
    </ListWell>
    <PrimaryButton name="btn_change" w={260} text="txt_change" />
  </Popup>
));
