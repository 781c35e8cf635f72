import type { Element, LayoutProps } from '../../engine';
import { PlayerFigure } from '../../guild_social/rank/PlayerFigure';
import { RulesButton } from '../../ui/dialogs/RulesButton';
import { PlaceBar, PlaceButton, SmallButton, Text } from '../../ui/kit';
import { Power } from '../arena/parts';
import { ActivityPvpArenaBattlePlayer } from './playerCards';

export const Rules = (): Element => <RulesButton name="btn_rules" rule="UI_Rule_CrossPvpArena" />;

const places = {
  btn_battle_log: ['ic_log', 'txt_pvp_arena_10'],
  btn_rank: ['ic_rank', 'txt_heros_canyon_25'],
  btn_rewards: ['ic_reward', 'txt_heros_canyon_09'],
  btn_gift: ['ic_shop', 'txt_season_cardbattle_tab_04'],
} as const;

/** The ways to the event's other windows, below a popup. */
export function Places({ names }: { names: readonly (keyof typeof places)[] }): Element {
  return (
    <PlaceBar>
      {names.map(name => (
        <PlaceButton name={name} icon={`UIMainWin/UI_Arena/${places[name][0]}`} text={places[name][1]} />
      ))}
    </PlaceBar>
  );
}

/** Component `ActivityPvpArenaBattlePlayer`. `large` is for the champion, who stands over scenery. */
export function PlayerCard({ large = false, ...props }: LayoutProps & { large?: boolean }): Element {
  const size = large ? 1.3 : 0.8;
  return (
    <column w={large ? 320 : 204} gap={2} {...props} use={ActivityPvpArenaBattlePlayer}>
      <button name="btn_player_detail" w={180} h={224 * size}>
        <PlayerFigure scale={size} scaleX={-size} y={-102 * size} />
      </button>
      <Text role={large ? 'sceneLarge' : 'body'} name="txt_name" w={10} h={large ? 52 : 34} stretch />
      <Text role={large ? 'sceneSmall' : 'note'} name="txt_server" w={10} h={28} stretch />
      <row name="root_power">
        <Power name="txt_power" role={large ? 'scene' : 'price'} size={24} />
      </row>
      <Text role="gain" size={23} name="txt_win_score" h={40} />
      <SmallButton name="btn_challenge" tone="gold" w={160} h={64} text="txt_challenge" />
    </column>
  );
}
