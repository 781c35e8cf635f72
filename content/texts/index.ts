import { errorTexts } from '../base/errorTexts';
import { challenges } from './challenges';
import { collections } from './collections';
import { common } from './common';
import { growth } from './growth';
import { guild } from './guild';
import { seasons } from './seasons';
import { shops } from './shops';
import { territory } from './territory';

/** Errors that can come before the game has its other tables: the login's. */
const loginErrors = Object.fromEntries(
  Object.entries(errorTexts)
    .filter(([code]) => Number(code) >= 28 && Number(code) <= 39)
    .map(([code, text]) => [`ErrorCode_${code}`, text]),
);

/** Every text that players read, by its language key. Words in braces are filled in by the game. */
export const texts: Record<string, string> = {
  ErrorCode_Default: '服务器已断开连接\n错误码：{0}',
  ...loginErrors,
  ...common,
  ...growth,
  ...collections,
  ...challenges,
  ...guild,
  ...shops,
  ...territory,
  ...seasons,
};
