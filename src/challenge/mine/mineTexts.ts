import { formatRemainingTime } from '../../core/common/durations';
import { i18nLanguage } from '../../core/language';

const MINUTE = 60;
const HOUR = 3600;
const DAY = 86_400;

/** Rich text: green while it runs, red at 0. */
export function timeLeftText(seconds: number): string {
  return `<color=${seconds > 0 ? '#02C173' : '#EE0404'}>${formatRemainingTime(seconds)}</color>`;
}

export const rewardTimeLine = (seconds: number): string => i18nLanguage('txt_mine_tips_31') + timeLeftText(seconds);
export const protectionLine = (seconds: number): string => i18nLanguage('txt_mine_tips_09') + timeLeftText(seconds);

/** Rounded up, to the largest unit that the rounding reaches. */
export function agoText(seconds: number): string {
  const [unit, key] =
    seconds <= HOUR - MINUTE ? [MINUTE, 'txt_minute'] : seconds <= DAY - HOUR ? [HOUR, 'txt_hour'] : [DAY, 'txt_day'];
  return `${Math.max(1, Math.ceil(seconds / unit))}${i18nLanguage(key)}${i18nLanguage('txt_qian')}`;
}

export const pictureOf = (icon: string | undefined): string => (icon ? `UIMainWin/UI_Mine/${icon}` : '');
