import { emoji } from '../library';
import type { PictureTable, Sheet } from '../picture';
import { edgedSign, entrance } from '../svg/marks';

const door =
  (colour: string, name: string, sheet: Sheet = 'more') =>
  () => ({
    width: 96,
    height: 96,
    body: entrance(colour, emoji(name, 19, 19, 58)),
    sheet,
  });

const sign = (name: string) => () => ({ width: 96, height: 96, body: edgedSign(name), sheet: 'more' as const });

/** The doors in the guild's yard, and the signs of guild and chat. */
export const guildPictures: PictureTable = {
  'UIMainWin/UI_Guild/door_hall': door('#E5693A', 'classical-building'),
  'UIMainWin/UI_Guild/door_task': door('#4F86D9', 'scroll'),
  'UIMainWin/UI_Guild/door_shop': door('#5FB56E', 'shopping-bags'),
  'UIMainWin/UI_Guild/door_rank': door('#9B66DB', 'trophy'),
  'UIMainWin/UI_Guild/door_apply': door('#4FB8C9', 'incoming-envelope'),
  'UIMainWin/UI_Guild/icon_edit': sign('pencil'),
  'UIMainWin/UI_Guild/icon_leader': sign('crown'),
  'UIMainWin/UI_Guild/icon_vice': sign('military-medal'),
  'UIMainWin/UI_Guild/icon_member': sign('shield'),
  'UIMainWin/UI_Chat/icon_emoji': sign('grinning-face-with-smiling-eyes'),
  'UIMain/ic_chat': door('#4F9FD9', 'speech-balloon', 'icons'),
};
