import type { Picture, PictureTable } from '../picture';
import { circle, fade, glow, group, path, rect, solid, star } from '../svg/draw';
import { chest } from '../svg/things';

const [width, height] = [210, 300];

function card(edge: string, rim: string, top: string, bottom: string, inside: string): Picture {
  const face = fade(top, bottom, 0, height);
  const body =
    face.defs +
    rect(0, 0, width, height, 22, edge) +
    rect(5, 5, width - 10, height - 10, 17, rim) +
    rect(10, 10, width - 20, height - 20, 13, face.fill) +
    inside;
  return { width, height, body, sheet: 'posters' };
}

const corners = [38, width - 38].flatMap(x => [42, height - 42].map(y => path(star(x, y, 13, 4, 4), '#FFE58A')));

/** The cards and the chest of the hero summon. */
export const heroPictures: PictureTable = {
  // Grey, to be tinted with a hero's quality.
  'UIMainWin/UI_DrawHero/card_plain': () =>
    card('#6E6E6E', '#FFFFFF', '#FFFFFF', '#B4B4B4', path(star(105, 128, 88, 66, 14), '#FFFFFF', 'opacity=".55"')),
  'UIMainWin/UI_DrawHero/card_back': () =>
    card(
      '#2B1A4A',
      '#FFC93B',
      '#6A57C2',
      '#33297A',
      glow(105, 150, 88, '#B79BFF', 0.7) +
        circle(105, 150, 60, 'none', 'stroke="#FFE58A" stroke-width="4" stroke-dasharray="16 9"') +
        path(star(105, 152, 42), '#FFD75E') +
        corners.join(''),
    ),
  'UIMainWin/UI_DrawHero/hero_box': () => ({
    width: 192,
    height: 192,
    body: solid(group('translate(6 6) scale(1.88)', chest('#D9483B')), 4.5),
    sheet: 'posters',
  }),
};
