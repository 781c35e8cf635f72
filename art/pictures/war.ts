import { emoji } from '../library';
import type { Picture, PictureTable } from '../picture';
import { castle } from '../svg/buildings';
import { darker } from '../svg/colour';
import { ellipse, fade, glow, line, path, rect, solid } from '../svg/draw';
import { entrance } from '../svg/marks';
import { bush, cloud, fir, rock, tuft } from '../svg/nature';

const folder = 'UIMainWin/UI_HerosCanyon';
const width = 626;

/** A cliff with its layers and a grassy top, drawn for the left side. */
function cliff(top: number, reach: number, height: number, colour: string): string {
  const layers = [60, 130, 205].map(
    down => `M0 ${top + down}Q${reach * 0.5} ${top + down + 14} ${reach - 14} ${top + down + 2}`,
  );
  return (
    path(
      `M0 ${top}H${reach - 20}L${reach} ${top + 24}L${reach - 12} ${top + 110}L${reach + 14} ${top + 170}L${reach + 30} ${height}H0Z`,
      colour,
    ) +
    line(layers.join(''), darker(colour, 0.12), 9) +
    path(
      `M0 ${top - 8}H${reach - 22}Q${reach + 4} ${top - 4} ${reach + 2} ${top + 22}Q${reach * 0.5} ${top + 8} 0 ${top + 20}Z`,
      '#7FBF5B',
    )
  );
}

/** Two castles face each other across the canyon at dusk. */
function canyon(): Picture {
  const height = 468;
  const heaven = fade('#7E8FE0', '#FFD9A0', 0, 330);
  const side =
    cliff(215, 250, height, '#D9A084') +
    cliff(170, 170, height, '#C4764F') +
    castle(80, 168, 0.42) +
    fir(150, 170, 0.4, '#3F8F5B');
  const body =
    heaven.defs +
    rect(0, 0, width, height, 0, heaven.fill) +
    glow(313, 250, 190, '#FFF3C4', 0.95) +
    cloud(230, 70, 0.5) +
    cloud(420, 110, 0.4) +
    side +
    `<g transform="translate(${width} 0) scale(-1 1)">${side}</g>` +
    path(`M0 372Q313 336 ${width} 372V${height}H0Z`, '#8CC466') +
    path(`M0 420Q313 392 ${width} 420V${height}H0Z`, '#74B356') +
    path(`M304 354Q280 400 250 ${height}H380Q330 400 322 354Z`, '#7CCBEA') +
    rock(60, 440, 0.5) +
    bush(570, 444, 0.5, '#4E9A4F');
  return { width, height, body, round: 16, sheet: 'posters' };
}

/** From above: the enemy's dry bank, the river, and the green bank of the player's side. */
function field(): Picture {
  const height = 1038;
  const middle = height / 2;
  const bank = (y: number) => `M0 ${y}Q150 ${y - 22} 313 ${y}T${width} ${y}`;
  const spots = Array.from({ length: 36 }, (_, i) => [30 + ((i * 173) % 570), 30 + i * 28] as const).filter(
    ([, y]) => Math.abs(y - middle) > 60,
  );
  const body =
    rect(0, 0, width, height, 0, '#DDA26E') +
    path(`${bank(middle)}V${height}H0Z`, '#86C262') +
    line(`M313 20Q270 260 313 ${middle}T313 ${height - 20}`, '#F3DDB0', 46, 'opacity=".6"') +
    spots.map(([x, y]) => (y < middle ? rock(x, y, 0.3, '#B9805A') : tuft(x, y, 0.8, '#5FA24C'))).join('') +
    line(bank(middle), '#F6E7C1', 78) +
    line(bank(middle), '#5FB9E4', 62) +
    line(bank(middle - 6), '#A8E2F6', 5, 'stroke-dasharray="40 46"');
  return { width, height, body, round: 16, sheet: 'posters' };
}

const building = (name: string) => (): Picture => ({
  width: 96,
  height: 96,
  body: ellipse(48, 84, 42, 9, '#000', 'opacity=".18"') + solid(emoji(name, 8, 4, 80), 2.4),
  sheet: 'more',
});
const mark = (name: string) => (): Picture => ({
  width: 64,
  height: 64,
  body: solid(emoji(name, 4, 4, 56), 2),
  sheet: 'more',
});
const bonus = (colour: string, name: string) => (): Picture => ({
  width: 96,
  height: 96,
  body: entrance(colour, emoji(name, 20, 20, 56)),
  sheet: 'more',
});

/** The guild war's scenery, areas and marks. */
export const warPictures: PictureTable = {
  [`${folder}/canyon`]: canyon,
  [`${folder}/field`]: field,
  [`${folder}/area_1`]: building('castle'),
  [`${folder}/area_2`]: building('pick'),
  [`${folder}/area_3`]: building('horse'),
  [`${folder}/area_4`]: building('tent'),
  [`${folder}/dead`]: mark('headstone'),
  [`${folder}/life`]: mark('red-heart'),
  'Buff/ic_canyon_buff_01': bonus('#E5693A', 'crossed-swords'),
  'Buff/ic_canyon_buff_02': bonus('#4FB8C9', 'running-shoe'),
};
