import type { Picture, PictureTable } from '../picture';
import { darker, lighter } from '../svg/colour';
import { circle, glow, group, n, path, rect, star } from '../svg/draw';
import { edgedSign } from '../svg/marks';
import { gift } from '../svg/things';

const folder = 'UIMainWin/UI_Welfare';

/** A coloured plate with room for words at the left and two things at the right. */
const banner = (colour: string, main: string, second: string) => (): Picture => ({
  width: 638,
  height: 160,
  body:
    rect(0, 0, 638, 160, 26, darker(colour, 0.45)) +
    rect(4, 4, 630, 147, 22, colour) +
    path('M400 4H612Q634 4 634 26V129Q634 151 612 151H340Z', lighter(colour, 0.25)) +
    glow(510, 78, 72, '#FFFFFF', 0.7) +
    path(star(392, 42, 14, 6, 4) + star(602, 36, 12, 5, 4), '#FFF6D8') +
    group('translate(384 62) scale(.9)', edgedSign(second)) +
    group('translate(442 6) scale(1.5)', edgedSign(main)),
  sheet: 'posters',
});

const sign = (name: string) => (): Picture => ({ width: 96, height: 96, body: edgedSign(name), sheet: 'more' });

/** Eight sectors, the first clockwise from the top, in a rim with lamps. */
function wheel(): Picture {
  const at = (degrees: number, radius: number) =>
    [300 + radius * Math.sin((degrees * Math.PI) / 180), 300 - radius * Math.cos((degrees * Math.PI) / 180)] as const;
  const rim = (degrees: number) => at(degrees, 258).map(n).join(' ');
  const sectors = Array.from({ length: 8 }, (_, i) =>
    path(
      `M300 300L${rim(45 * i)}A258 258 0 0 1 ${rim(45 * i + 45)}Z`,
      i % 2 ? '#FFD98A' : '#FFF6D8',
      'stroke="#D9A85C" stroke-width="3"',
    ),
  );
  const lamps = Array.from({ length: 16 }, (_, i) => circle(...at(22.5 * i, 277), 9, i % 2 ? '#FFFDF3' : '#FFD93B'));
  const body =
    circle(300, 300, 299, '#6B3A17') +
    circle(300, 300, 293, '#E4553D') +
    circle(300, 300, 263, '#97281c') +
    sectors.join('') +
    lamps.join('');
  return { width: 600, height: 600, body, sheet: 'posters' };
}

/** Points up, and turns around its middle. */
const pointer = (): Picture => ({
  width: 130,
  height: 240,
  body:
    path('M65 6L96 84H34Z', '#E4553D', 'stroke="#6B3A17" stroke-width="6" stroke-linejoin="round"') +
    circle(65, 120, 60, '#6B3A17') +
    circle(65, 120, 54, '#FFC93B') +
    circle(65, 120, 44, '#FFF6D8') +
    group('translate(29 82) scale(.75)', gift('#E4384F', '#FFE27A')),
  sheet: 'more',
});

/** The welfare windows and the prize wheel. */
export const welfarePictures: PictureTable = {
  [`${folder}/img_fl_banner_yxq`]: banner('#8F66CF', 'video-game', 'speech-balloon'),
  [`${folder}/img_fl_banner_gzh`]: banner('#43AD74', 'megaphone', 'wrapped-gift'),
  [`${folder}/img_fl_banner_zm`]: banner('#4798EA', 'mobile-phone', 'star'),
  [`${folder}/img_fl_banner_hy`]: banner('#F0862E', 'love-letter', 'gem-stone'),
  [`${folder}/img_fl_banner_fxq`]: banner('#E5608A', 'party-popper', 'red-envelope'),
  [`${folder}/step_menu`]: sign('backhand-index-pointing-up'),
  [`${folder}/step_add`]: sign('mobile-phone-with-arrow'),
  [`${folder}/step_start`]: sign('rocket'),
  [`${folder}/club_news`]: sign('newspaper'),
  [`${folder}/club_talk`]: sign('speech-balloon'),
  [`${folder}/club_gift`]: sign('wrapped-gift'),
  [`${folder}/step_copy`]: sign('clipboard'),
  [`${folder}/step_search`]: sign('magnifying-glass-tilted-left'),
  'UIMainWin/UI_OnlinePrize/wheel': wheel,
  'UIMainWin/UI_OnlinePrize/pointer': pointer,
};
