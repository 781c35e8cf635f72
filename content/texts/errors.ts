import { errorTexts } from '../base/errorTexts';

/** Errors that can come before the game has its other tables: the login's. */
export const errors: Record<string, string> = {
  ErrorCode_Default: '服务器已断开连接\n错误码：{0}',
  ...Object.fromEntries(
    Object.entries(errorTexts)
      .filter(([code]) => Number(code) >= 28 && Number(code) <= 39)
      .map(([code, text]) => [`ErrorCode_${code}`, text]),
  ),
};
