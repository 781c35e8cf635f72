import type { PictureTable } from '../picture';
import { arenas } from '../svg/arenas';
import * as places from '../svg/places';
import { rooms } from '../svg/rooms';

export const sceneryPictures: PictureTable = {
  'start/scene': places.loginPicture,
  ...places.fieldBacks,
  'UIMain/bg_main_dayfront': places.fieldDayFront,
  'UIMain/bg_main_nightfront': places.fieldNightFront,
  'BattleBG/bg_arena': arenas['arena']!,
};

for (const [name, make] of Object.entries(arenas)) sceneryPictures[`BattleBG/scene_${name}`] ??= make;
// The ponds are filed under their weathers.
for (const [name, make] of Object.entries(rooms))
  if (!name.startsWith('pond_')) sceneryPictures[`scenery/${name}`] = make;

/** Bands of places for the heads of windows that are only a list, and how far from the top of the place they begin. */
const bands = {
  meadow: 700,
  forest: 700,
  hills: 700,
  coast: 700,
  stars: 630,
  temple: 700,
  mine: 620,
  castle: 700,
  arena: 605,
};
for (const [name, top] of Object.entries(bands)) {
  const scale = 0.64;
  sceneryPictures[`scenery/band_${name}`] = () => {
    const { width, height, body } = arenas[name]!();
    return {
      width: 640,
      height: 150,
      body: '',
      backdrop: { width, height, body, x: 0, y: -top * scale, scale },
      sheet: 'posters',
    };
  };
}
