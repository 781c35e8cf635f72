import { type KeyVal, pieces, strToKv, strToPair, toNumber } from '../../core/cellText';
import { EItemType, ItemUseType } from '../../core/Enums';
import { toWhole } from '../access/cells';
import { player } from '../player';
import type { Cells } from '../store/cells';
import { getTableRow } from '../store/lookups';
import { Row_Base } from '../store/Row_Base';

/** A stack of items as the server keeps it. */
export interface ItemRecord {
  id: number | bigint;
  configId: number;
  num: number;
}

const useTypes: Readonly<Record<number, ItemUseType>> = {
  [EItemType.normal]: ItemUseType.other,
  101: ItemUseType.piece,
  [EItemType.card_piece]: ItemUseType.piece,
  [EItemType.hero_piece]: ItemUseType.piece,
  [EItemType.random_bag]: ItemUseType.random,
  [EItemType.choose_bag]: ItemUseType.choose,
};

/** A kind of item; a copy bound to a server record stands for one stack in the bag. */
export class Row_ItemCfg extends Row_Base<Cells<'ItemCfg'>> {
  pb?: ItemRecord;
  /** Pieces that make one whole, 0 for items that are no pieces. */
  declare composeNum: number;

  protected override init(): void {
    this.composeNum = this.config.Costitem ? strToPair(this.config.Costitem).val : 0;
  }

  bind(record: ItemRecord): void {
    this.pb = record;
  }

  get id(): ItemRecord['id'] | undefined {
    return this.pb?.id;
  }

  get num(): number | undefined {
    return this.pb?.num;
  }

  /** What using the item from the bag does. */
  get useType(): ItemUseType {
    return useTypes[this.config.ResType] ?? ItemUseType.random;
  }

  get name(): string {
    return this.config.Name;
  }

  get iconPath(): string {
    return this.config.Icon;
  }

  /** The name by which rich text shows the small icon. */
  get miniIconName(): string {
    return this.config.MiniIcon.split('/').at(-1)!;
  }

  get configId(): number {
    return Number(this.config.Id);
  }

  /** What a gift may hold. */
  get dropList(): { key: number; min: number; max: number }[] {
    return this.once('dropList', () =>
      pieces(getTableRow('DropCfg', this.config.DropId)?.config.Drop1).map(piece => {
        const [, key, min, max] = piece.split(':').map(toNumber);
        return { key: key ?? Number.NaN, min: min ?? Number.NaN, max: max ?? Number.NaN };
      }),
    );
  }

  /** The ways to obtain the item. */
  get ItemJump(): (Row_ItemJump | undefined)[] {
    return this.once('ItemJump', () => pieces(this.config.ItemJump).map(id => getTableRow('ItemJump', Number(id))));
  }
}

export class Row_ItemJump extends Row_Base<Cells<'ItemJump'>> {
  get ItemIds(): number[] {
    return this.once('ItemIds', () => pieces(this.config.ItemId).map(Number));
  }
}

export class Row_DropCfg extends Row_Base<Cells<'DropCfg'>> {
  /** Each item with its least count. */
  get drop(): KeyVal[] {
    return this.once('drop', () =>
      pieces(this.config.Drop1).map(piece => {
        const [, key, val] = piece.split(':').map(toNumber);
        return { key: key ?? Number.NaN, val: val ?? Number.NaN };
      }),
    );
  }
}

/** A piece of equipment as the server keeps it. */
export interface EquipRecord {
  id: number | bigint;
  configId: number;
  equipLevel: number;
  equipType: number;
  quality: number;
  attrList: { key: number; value: number }[];
  exAttrList: { key: number; value: number }[];
  /** 0 or absent for a piece without a suit. */
  suitId?: number;
}

export class Row_EquipCfg extends Row_Base<Cells<'EquipCfg'>> {
  pb?: EquipRecord;

  bind(record: EquipRecord): void {
    this.pb = record;
  }

  get id(): EquipRecord['id'] | undefined {
    return this.pb?.id;
  }
}

/** One level of the anvil; a copy bound to the role's chest record stands for the current level. */
export class Row_ChestLvCfg<R = unknown> extends Row_Base<Cells<'ChestLvCfg'>> {
  pb?: R;

  bind(record: R): void {
    this.pb = record;
  }

  get currentLv(): number {
    return this.config.Id;
  }

  /** Item and count for the next level. */
  get getNeedItem(): string {
    return this.config.CostItem;
  }

  /** Seconds until the next level. */
  get getNeedTime(): number {
    return this.config.CostTime;
  }

  get ExtraItem(): string {
    return this.config.ExtraItem;
  }

  get bossExtraDrop(): { quality: number; probability: number; packId: number }[] {
    return this.config.BOSSExtraDrop.split(';').map(piece => {
      const [quality = 0, probability = 0, packId = 0] = piece.split(':').map(toNumber);
      return { quality, probability, packId };
    });
  }
}

export class Row_MountCfg extends Row_Base<Cells<'MountCfg'>> {
  /** Advance stage to the attribute that it adds. */
  declare mountAttr: Map<number, { attr: number; value: number }>;

  protected override init(): void {
    this.mountAttr = new Map();
    for (const piece of pieces(this.config.StageUpAttr)) {
      const fields = piece.split(':').map(toWhole);
      if (fields.length === 3) this.mountAttr.set(fields[0]!, { attr: fields[1]!, value: fields[2]! });
    }
  }

  getStageUpAttr(stage: number): { attr: number; value: number } | null {
    return this.mountAttr.get(stage) ?? null;
  }

  /** Does the player hold the item that unlocks the mount? Mounts unlocked otherwise answer no. */
  get canUnlock(): boolean {
    const [type, item = 0, count = 0] = this.config.UnlockType.split(':').map(toNumber);
    return type === 1 && player.ownNum(item) >= count;
  }
}

export class Row_HeroPointRewardCfg extends Row_Base<Cells<'HeroPointRewardCfg'>> {
  get rewards(): KeyVal | undefined {
    return this.once('rewards', () => strToKv(this.config.Rewards)[0]);
  }
}
