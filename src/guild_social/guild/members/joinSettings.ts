import { EGuildSettingJoinVerify } from '../../../core/Enums';
import { i18nLanguage } from '../../../core/language';
import { TableHelper } from '../../../core/TableHelper';
import { EditBox, Label, register } from '../../../engine';
import { UIbase } from '../../../ui/window/UIbase';

const { NEED, NONE } = EGuildSettingJoinVerify;

/** The field for the lowest level that an applicant needs. */
export class GuildSettingLevel extends UIbase {
  static {
    register(GuildSettingLevel, 'GuildSettingLevel');
  }

  private level = 1;

  /** Counts also a valid number whose editing has not ended yet. */
  get settingJoinLevel(): number {
    return this.typedLevel() ?? this.level;
  }

  private get input(): EditBox {
    return this.part('editbox_level', EditBox);
  }

  override InitUI(): void {
    this.input.events.on('returned', this.validate, this);
    this.input.events.on('ended', this.validate, this);
  }

  override async Show(level?: number): Promise<void> {
    this.level = level || this.level;
    this.input.text = String(this.level);
  }

  private typedLevel(): number | undefined {
    const text = this.input.text.trim();
    const highest = TableHelper.getTable('RoleLvCfg')?.table.size ?? 0;
    return /^\d+$/.test(text) && Number(text) > 0 && Number(text) <= highest ? Number(text) : undefined;
  }

  private validate(): void {
    const typed = this.typedLevel();
    void this.Show(typed);
    if (!typed) this.scheduleOnce(() => this.input.focus(), 0);
  }
}

/** The switch for whether applications wait for approval. */
export class GuildSettingVerify extends UIbase {
  static {
    register(GuildSettingVerify, 'GuildSettingVerify');
  }

  settingJoinVerify = NONE;

  override InitUI(): void {
    for (const side of ['left', 'right']) {
      this.bindTouchEnd(`btn_switch_verify_${side}`, () => this.Show(this.settingJoinVerify === NEED ? NONE : NEED));
    }
  }

  override async Show(joinType?: EGuildSettingJoinVerify): Promise<void> {
    this.settingJoinVerify = joinType || NONE;
    const key = this.settingJoinVerify === NEED ? 'txt_guild_setting_verify_on' : 'txt_guild_setting_verify_off';
    this.part('txt_verify', Label).text = i18nLanguage(key);
  }
}
