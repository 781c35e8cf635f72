import { COMMON_MSG, checkBoxType } from '../../core/Enums';
import { EventMgr } from '../../core/EventMgr';
import { neighbour } from '../../core/neighbour';

/** A choice that the checkbox of a dialog changes. The data object of a feature keeps it until the player signs out. */
interface Reminder {
  get(): boolean;
  flip(): void;
}

/** Field `name` of a data object. `ticked` is its value while the dialog shows it checked. */
function reminder<K extends string>(
  owner: () => { [key in K]?: boolean } | undefined,
  name: K,
  ticked: boolean,
): Reminder {
  return {
    get: () => {
      const data = owner();
      return data !== undefined && Boolean(data[name]) === ticked;
    },
    flip: () => {
      const data = owner() as { [key in K]: boolean } | undefined;
      if (data) data[name] = !data[name];
    },
  };
}

const equip = () => neighbour('EquipData');
const fish = () => neighbour('FishData');
const season = () => neighbour('SeasonIns')?.pet;

const reminders: Readonly<Partial<Record<checkBoxType, Reminder>>> = {
  [checkBoxType.decompose]: reminder(equip, '_powerLowTips', false),
  [checkBoxType.decompose_auto]: reminder(equip, '_powerLowTips_auto', false),
  [checkBoxType.tower_buff]: reminder(() => neighbour('TowerData'), '_giveUp', false),
  [checkBoxType.buySummon]: reminder(() => neighbour('CardsData'), '_buySummon', false),
  [checkBoxType.buyTalentSummon]: reminder(() => neighbour('TalentData'), '_buySummon', false),
  [checkBoxType.feast_start]: reminder(() => neighbour('PartnerData'), 'ignore_tip_feast', true),
  [checkBoxType.fish_decompose]: reminder(fish, '_powerLowTips', false),
  [checkBoxType.fish_decompose_auto]: reminder(fish, '_powerLowTips_auto', false),
  [checkBoxType.season_pet_buy]: reminder(season, 'petBuyTen', true),
  [checkBoxType.season_pet_refresh]: reminder(season, 'refreshTips', false),
  [checkBoxType.SuitWear]: reminder(equip, 'suitWearConfirm', true),
};

/** Whether the checkbox of a kind of dialog is set. */
export function isTicked(type: checkBoxType | undefined): boolean {
  return (type !== undefined && reminders[type]?.get()) || false;
}

export function flipTick(type: checkBoxType | undefined): void {
  if (type !== undefined) reminders[type]?.flip();
}

/** "Not again during this login": the next player is asked again before paying or losing something. */
function untickAll(): void {
  for (const reminder of Object.values(reminders)) if (reminder.get()) reminder.flip();
}
EventMgr.Instance.GameEvent.Register(COMMON_MSG.CLEAR_DATA, untickAll, {});
