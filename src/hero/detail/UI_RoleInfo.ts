import { BASE_ATTR, SVR_DATA_ACK } from '../../core/Enums';
import { Label, register, Skeleton } from '../../engine';
import type { serverproto } from '../../net/schema';
import { openUI } from '../../ui/page/opening';
import { PopWindow } from '../../ui/window/PopWindow';
import type { UIbase } from '../../ui/window/UIbase';
import { largeFigure, showFigure } from '../figure';
import { item_role_head } from '../heads/item_role_head';
import { HeroData } from '../heroes/HeroData';
import { RoleData } from '../RoleData';
import { embedOnly, widgets } from './embed';
import { CardEntrace, MountEntrace, PetEntrace } from './entrances';
import { item_equipGrid_EX } from './item_equipGrid_EX';
import { item_Mount_RoleInfo } from './item_Mount_RoleInfo';
import { type DetailAnswer, G_RoleDetailData } from './RoleDetailData';

type Detail = serverproto.OtherPlayerDetailInfo;

interface PetHead extends UIbase {
  EnableBtnClick(on: boolean): void;
  EnableFlage(on: boolean): void;
}

const guildSeats = 30;

/** A player as the server describes them, with the ways to their pet, cards, mount and attributes. */
export class UI_RoleInfo extends PopWindow {
  static {
    register(UI_RoleInfo, 'UI_RoleInfo');
  }

  private uid = '';
  private detail: Detail | undefined;

  override InitUI(): void {
    super.InitUI();
    this.bindTouchEnd('btn_attr', this.showAttributes);
    // The head would open this very window again.
    this.part('item_role_head', item_role_head).CallBack = () => {};
    this.on(SVR_DATA_ACK.PLAYER_DEATIL, this.fill);
  }

  /** The id comes as text, number or 64-bit value. A caller that has the record passes it, which saves the request. */
  override async Show(targetUid: { toString(): string }, detail?: Detail): Promise<void> {
    await super.Show();
    this.uid = targetUid.toString();
    if (detail) this.fill({ error: 0, uid: this.uid, detail });
    else void G_RoleDetailData.ReqPlayerDetailInfo(this.uid);
  }

  private fill(answer: DetailAnswer): void {
    // A late answer may be about the player who was looked at before.
    if (answer.uid !== this.uid) return;
    const { detail } = answer;
    this.detail = detail;
    if (!detail.headId) return;
    void this.part('item_role_head', item_role_head).Show(
      String(detail.uid),
      detail.headId,
      detail.headUrl,
      detail.headFrameId,
    );
    const texts = {
      lb_name: detail.nickName,
      lb_job: `${detail.baseLevel}级.${RoleData.Instance.getTransferName(detail.stage)}`,
      lb_power: String(detail.curFightPower),
      lb_guild_name: detail.guildName,
      lb_guild_members: `成员:${detail.guildNumber}/${guildSeats}`,
      lb_guild_level: `等级：${detail.guildLevel}级`,
      lb_server: `区服：${detail.serverName}`,
      lb_region: `属地：${detail.region}`,
    };
    for (const [name, text] of Object.entries(texts)) this.part(name, Label).text = text;
    const npcId = HeroData.Instance.heroId2NpcId(detail.heroId);
    if (npcId) void showFigure(this.part('avatar', Skeleton), npcId, largeFigure);
    this.part('item_equipGrid', item_equipGrid_EX).showAll(detail.equip);
    void this.part('item_Mount_RoleInfo', item_Mount_RoleInfo).Show(detail.curMount, detail.ridingId);
    void this.showGuildFlag(detail.guildBanner);
    void this.showPet(detail.battlePet);
    void this.part('btn_pet', PetEntrace).Show(answer);
    void this.part('btn_card', CardEntrace).Show(answer);
    void this.part('btn_mount', MountEntrace).Show(detail.heroId, detail.curMount, detail.mountAttr);
  }

  private async showGuildFlag(configId: number): Promise<void> {
    this.part('btn_guild_info').active = configId > 0;
    if (configId > 0)
      await (await embedOnly(widgets.guildFlag, this.part('root_flag')))?.Show({ configId, scale: 0.7 });
  }

  private async showPet(pet: serverproto.PetData | null): Promise<void> {
    this.part('root_pet').active = Boolean(pet);
    const head = pet && (await embedOnly<PetHead>(widgets.petHead, this.part('root_pet')));
    if (!head) return;
    void head.Show(pet);
    head.EnableBtnClick(false);
    head.EnableFlage(false);
  }

  private showAttributes(): void {
    if (!this.detail) return;
    const record = Object.fromEntries(this.detail.battleAttr.map(({ key, value }) => [BASE_ATTR[key], Number(value)]));
    void openUI('UI_Attribute', record);
  }
}
