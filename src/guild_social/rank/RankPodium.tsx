import type { Element } from '../../engine';
import { Text, Vista, type VistaProps } from '../../ui/kit';
import { GuildFlag } from '../guild/flag/GuildFlag';
import { item_rankTop } from './item_rankTop';
import { PlayerFigure } from './PlayerFigure';
import { JobBadge } from './RankRows';
import { medalPath } from './rankCells';

const height = 370;
/** Where each place stands, and how high its pedestal is. */
const steps = [
  { x: 0, h: 140 },
  { x: -206, h: 114 },
  { x: 206, h: 98 },
];

function Top({ name, place }: { name: string; place: number }): Element {
  const { x, h } = steps[place - 1]!;
  const top = h - 14;
  return (
    <node name={name} x={x} y={8 - height / 2} use={item_rankTop}>
      <sprite src={`UIMainWin/UI_Arena/pedestal_${place}`} w={204} h={h} ay={0} />
      <sprite name="empty" src="UIMainWin/UI_Arena/empty_seat" w={120} h={140} ay={0} y={top - 6} />
      <PlayerFigure y={top} x={8} scale={0.7} />
      <GuildFlag scale={0.7} y={top + 68} active={false} />
      <sprite name="rankIcon" src={medalPath(place)} w={48} h={51} x={76} y={top + 10} />
      <JobBadge y={top + 196} scale={0.9} active={false} />
      <column name="name" y={38} active={false}>
        <Text role="count" size={25} name="nickname" w={184} h={32} />
        <Text role="count" size={21} color="#FFF0B0" name="floor" w={184} h={28} />
      </column>
      <button name="btn_modle" w={180} h={170} y={top + 85} />
    </node>
  );
}

/** The first three of a ranking, named `prefix` and their place; each is an `item_rankTop`. */
export function RankPodium({ prefix = 'item_rankTop', ...props }: VistaProps & { prefix?: string }): Element {
  return (
    <Vista scene="BattleBG/bg_arena" h={height} {...props}>
      {[2, 3, 1].map(place => (
        <Top name={`${prefix}${place}`} place={place} />
      ))}
    </Vista>
  );
}
