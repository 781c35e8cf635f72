import type { PictureTable } from '../picture';
import * as places from '../svg/places';

export const sceneryPictures: PictureTable = {
  'start/scene': places.loginPicture,
  'UIMain/bg_main_dayafter': places.fieldDayBack,
  'UIMain/bg_main_dayfront': places.fieldDayFront,
  'UIMain/bg_main_nightafter': places.fieldNightBack,
  'UIMain/bg_main_nightfront': places.fieldNightFront,
};
