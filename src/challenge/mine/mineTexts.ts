import { DAY_SECONDS, formatRemainingTime, HOUR_SECONDS, MINUTE_SECONDS } from '../../core/common/durations';
import { i18nLanguage } from '../../core/language';

/** Rich text: green while it runs, red at 0. */
export function timeLeftText(seconds: number): string {
  return `<color=${seconds > 0 ? '#02C173' : '#EE0404'}>${formatRemainingTime(seconds)}</color>`;
}

export const rewardTimeLine = (seconds: number): string => i18nLanguage('txt_mine_tips_31') + timeLeftText(seconds);
export const protectionLine = (seconds: number): string => i18nLanguage('txt_mine_tips_09') + timeLeftText(seconds);

/** Rounded up, to the largest unit that the rounding reaches. */
export function agoText(seconds: number): string {
  const [unit, key] =
    seconds <= HOUR_SECONDS - MINUTE_SECONDS
      ? [MINUTE_SECONDS, 'txt_minute']
      : seconds <= DAY_SECONDS - HOUR_SECONDS
        ? [HOUR_SECONDS, 'txt_hour']
        : [DAY_SECONDS, 'txt_day'];
  return `${Math.max(1, Math.ceil(seconds / unit))}${i18nLanguage(key)}${i18nLanguage('txt_qian')}`;
}

export const pictureOf = (icon: string | undefined): string => (icon ? `UIMainWin/UI_Mine/${icon}` : '');
