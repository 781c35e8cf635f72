import type { Content } from '../content';
import { AttributeCfg } from './attributes';
import { errorTexts } from './errorTexts';
import { GlobalCfg } from './globals';
import { UserProtocleCfg } from './legal';
import { EquipQualityCfg } from './qualities';
import { AdvertisementCfg, EmojiCfg, GMTool, MailCfg, MarqueeCfg } from './services';

/** What the whole game builds on: constants, attributes, qualities, errors, letters and legal documents. */
export const base: Content = {
  GlobalCfg,
  ErrorCodeCfg: [
    { Id: 1, Key: 'ErrorCode_Default', Des: '服务器返回错误\n错误码：{0}' },
    ...Object.entries(errorTexts).map(([code, Des], index) => ({ Id: index + 2, Key: `ErrorCode_${code}`, Des })),
  ],
  AttributeCfg,
  EquipQualityCfg,
  AdvertisementCfg,
  MailCfg,
  EmojiCfg,
  MarqueeCfg,
  GMTool,
  UserProtocleCfg,
};
