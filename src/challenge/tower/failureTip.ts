import { showTips } from '../../ui/feedback/tips';

/** For `ask`: tells what failed, with its code. Of a missing reply the socket tells by itself. */
export const failureTip = (what: string) => (code: number) => {
  if (code) void showTips(`${what},错误码${code}`);
};
