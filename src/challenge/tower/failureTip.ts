import { serverproto } from '../../net/schema';
import { showErrorTip } from '../../ui/feedback/failure';
import { showTips } from '../../ui/feedback/tips';

/** For `ask`: tells what failed, with its code. */
export const failureTip = (what: string) => (code: number) => {
  // The day has ended meanwhile, and the tower with it.
  if (code === serverproto.ErrorCode.ERROR_CLIMBING_TOWER_NOT_CUR_TOWER) showErrorTip(code);
  else void showTips(`${what},错误码${code}`);
};
