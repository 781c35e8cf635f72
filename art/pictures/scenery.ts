import type { PictureTable } from '../picture';
import { arenas } from '../svg/arenas';
import * as places from '../svg/places';
import { rooms } from '../svg/rooms';

export const sceneryPictures: PictureTable = {
  'start/scene': places.loginPicture,
  'UIMain/bg_main_dayafter': places.fieldDayBack,
  'UIMain/bg_main_dayfront': places.fieldDayFront,
  'UIMain/bg_main_nightafter': places.fieldNightBack,
  'UIMain/bg_main_nightfront': places.fieldNightFront,
  'BattleBG/bg_arena': arenas['arena']!,
};

for (const [name, make] of Object.entries(arenas)) sceneryPictures[`BattleBG/scene_${name}`] ??= make;
// The ponds are filed under their weathers.
for (const [name, make] of Object.entries(rooms))
  if (!name.startsWith('pond_')) sceneryPictures[`scenery/${name}`] = make;
