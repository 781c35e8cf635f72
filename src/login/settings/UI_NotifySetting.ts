import { G_WelfareData } from '../../activity/welfare/WelfareData';
import { ELocalStorage } from '../../core/ELocalStorage';
import { LocalStorage } from '../../core/LocalStorage';
import { G_PACK_NOTIFY_TEMPLATES } from '../../core/PackDefine';
import { game, register, Toggle } from '../../engine';
import { Effect_Enum, playSound } from '../../ui/sound/SoundMgr';
import { PopWindow } from '../../ui/window/PopWindow';

/** The reminders by the name that their rows give, with the keys that keep the role's choice. */
const reminders = {
  arena: { toggle: 'toggle_arena', key: ELocalStorage.notify_arena },
  territory: { toggle: 'toggle_territory_refresh', key: ELocalStorage.notify_territory },
  feast: { toggle: 'toggle_territory_plunder', key: ELocalStorage.notify_feast },
} as const;

/** The platform's message template of each reminder. */
const [notify_arena = '', notify_territory = '', notify_feast = ''] = G_PACK_NOTIFY_TEMPLATES;
const EnumNotifyType = { notify_arena, notify_territory, notify_feast };

/** What the platform may remind the player of. Each reminder needs the player's consent at every switching on. */
export class UI_NotifySetting extends PopWindow {
  static {
    register(UI_NotifySetting, 'UI_NotifySetting');
  }

  override _onLoad(): void {
    for (const { toggle, key } of Object.values(reminders)) {
      this.part(toggle, Toggle).setSilently(LocalStorage.get(key) === 1);
    }
  }

  /** Runs before the toggle turns over. */
  onClickToggle(_event: unknown, kind: string): void {
    playSound(Effect_Enum.click);
    const { toggle: name, key } = reminders[kind as keyof typeof reminders];
    const toggle = this.part(name, Toggle);
    const set = (on: boolean) =>
      game.after(0, () => {
        if (this.valid) toggle.setSilently(on);
        LocalStorage.set(key, on ? 1 : 0);
      });
    if (LocalStorage.get(key)) {
      set(!toggle.checked);
      return;
    }
    // Off until the platform has asked.
    game.after(0, () => this.valid && toggle.setSilently(false));
    G_WelfareData.reqSaveNotifySetting(EnumNotifyType[key], true, () => set(true));
  }
}
