import { ResultBand, WinLayout } from '../../battle/ui/resultWindows';
import { prefab } from '../../engine';
import { Text } from '../../ui/kit';
import { UI_WinPvpArena } from './UI_WinPvpArena';

export default prefab(() => (
  <WinLayout name="UI_WinPvpArena" use={UI_WinPvpArena}>
    <ResultBand padding={{ top: 22, bottom: 22 }}>
      <row gap={14}>
        <sprite src="UIMainWin/UI_Arena/ic_rank" w={60} h={60} />
        <Text role="scene" size={32} text="获得积分" />
        <Text role="heal" size={48} name="txt_add_score" />
      </row>
    </ResultBand>
  </WinLayout>
));
