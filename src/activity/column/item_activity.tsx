import { skyRow } from '../../adventure/main/measures';
import { countdownTime, DAY_SECONDS, secToClock } from '../../core/common/durations';
import { player } from '../../data/player';
import { Label, prefab, register, Sprite, whole } from '../../engine';
import { Text } from '../../ui/kit';
import type { Waiting } from '../../ui/redpoint/checks';
import { showRedPoint } from '../../ui/redpoint/showRedPoint';
import { UIbase } from '../../ui/window/UIbase';
import { G_ActivityData } from '../registry/ActivityData';
import type { EntranceRow } from './ActivityEntCFGUtils';
import type { EntranceRule } from './EntranceRule';

/** The room of one icon with its label. */
export const iconSize = { width: 94, height: skyRow } as const;

const nameLook = { color: '#FFF0C3', size: 22 };
const clockLook = { color: '#0fe263', size: 18 };

export interface Entrance {
  row: EntranceRow;
  rule: EntranceRule;
}

const unlockIdOf = ({ row, rule }: Entrance): number => row.FunUnlockId || rule.unlock || 0;

/** Whether it leads somewhere now. */
export function isOpen(entrance: Entrance): boolean {
  const { row, rule } = entrance;
  if (!player.isFunUnlock(unlockIdOf(entrance))) return false;
  const runs = rule.types?.some(type => G_ActivityData.getActivityIsStarting(type, row.ActivityId)) ?? true;
  return runs && (rule.when?.(row) ?? true);
}

/** One icon of the activity column. Its rule says when it shows, what it reads and where it leads. */
export class item_activity extends UIbase {
  static {
    register(item_activity, 'item_activity');
  }

  row!: EntranceRow;
  rule!: EntranceRule;
  /** What its point says. */
  waits: Waiting;

  override InitUI(): void {
    this.bindTouchEnd('btn_click', this.onBtnActivity);
  }

  /** Seconds left; 0 for none. */
  get timer(): number {
    return this.rule.timer?.(this.row) ?? 0;
  }

  unlockId(): number {
    return unlockIdOf(this);
  }

  checkUnlock(): boolean {
    return isOpen(this);
  }

  updateContent(): void {
    this.part('icon', Sprite).path = `UIMain/${this.row.Icon}`;
    this._setClock();
    this.waits = this.rule.redPoint?.(this.row);
    showRedPoint(this.part('root'), this.waits);
  }

  private _setClock(): void {
    const label = this.part('txt_name', Label);
    const { timer } = this;
    const seconds = Math.floor(timer);
    if (this.rule.alwaysTimed) {
      const { size } = timer < DAY_SECONDS ? clockLook : nameLook;
      Object.assign(label, clockLook, { size, text: secToClock(seconds) });
    } else if (timer && timer <= DAY_SECONDS) Object.assign(label, clockLook, { text: countdownTime(seconds) });
    else Object.assign(label, nameLook, { text: this.row.Name });
    // A clock is read at a glance like a name.
    label.node.setScale(Math.max(1, 20 / label.size));
  }

  private async onBtnActivity(): Promise<void> {
    await this.ask(async () => this.rule.tap(this.row), { refused: 'quiet', reads: true });
    if (this.valid) this.CallBack(this.row.Id);
  }
}

export const iconLayout = prefab(() => (
  <node w={iconSize.width} h={iconSize.height} use={item_activity}>
    <button name="btn_click" margins={whole}>
      <sprite name="icon" w={72} h={72} y={5} />
      <Text role="sceneSmall" name="txt_name" y={-29} />
    </button>
    <node name="root" w={96} h={84} y={4} scale={0.7} />
  </node>
));
