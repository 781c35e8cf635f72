import { ResultBand } from '../../battle/ui/resultWindows';
import type { Element } from '../../engine';
import { RoleHead } from '../../hero/heads/RoleHead';
import { colors, Text } from '../../ui/kit';
import { battle_vs_result } from './battle_vs_result';

function Side({ name }: { name: string }): Element {
  return (
    <column name={name} w={250} gap={8}>
      <RoleHead />
      <Text role="scene" name="lb_name" w={250} h={38} />
      <row name="Layout" gap={6}>
        <Text role="sceneSmall" text="txt_score" />
        <Text role="scene" color={colors.shine} name="lb_score" />
        <Text role="heal" size={28} name="lb_jia" />
        <Text role="scene" name="lb_jian" />
      </row>
    </column>
  );
}

/** The two players face to face. Its component is `battle_vs_result`. */
export function Versus(): Element {
  return (
    <ResultBand name="battle_vs_result" use={battle_vs_result} padding={{ top: 28, bottom: 28 }}>
      <row gap={4}>
        <Side name="layout_my" />
        <sprite src="UIMainWin/UI_Arena/versus" w={120} h={120} />
        <Side name="layout_enemy" />
      </row>
    </ResultBand>
  );
}
