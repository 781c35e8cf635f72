import { TableHelper } from '../../../core/TableHelper';
import { Button, type Element, Label, register } from '../../../engine';
import { item_role_head } from '../../../hero/heads/item_role_head';
import { RoleHead } from '../../../hero/heads/RoleHead';
import { UserData } from '../../../login/UserData';
import type { serverproto } from '../../../net/schema';
import { Text } from '../../../ui/kit';
import { UIbase } from '../../../ui/window/UIbase';
import { PartnerData } from '../PartnerData';
import { nameOf } from '../partnerTexts';
import { ExpBar, ExpFill } from './ExpBar';

/** What the hero or one partner has gained from a feast. */
export class item_PartnerLvUp extends UIbase {
  static {
    register(item_PartnerLvUp, 'item_PartnerLvUp');
  }

  bindData({ id, oldLevel, addLevel, oldExp, addExp }: serverproto.FeastRewardExp): void {
    const team = PartnerData.Instance;
    const partner = team.partnerMap.get(id);
    const head = this.part('item_role_head', item_role_head);
    // Any tap closes the window of the rewards.
    head.part('btn_click', Button).enabled = false;
    if (partner) head.SetHeadImg(partner.config.NPCID);
    else void head.Show();
    this.part('lb_name', Label).text = partner ? nameOf(partner) : (UserData.Instance.userBase.nick_name ?? '');

    const needed = (level: number) =>
      (partner
        ? team.getTeamMemberCfg(id, level)?.config.NeedExp
        : TableHelper.getTableRow('RoleLvCfg', level)?.config.Exp) ?? 0;
    const level = oldLevel + addLevel;
    const atTop = !needed(level) || (!partner && !TableHelper.getTableRow('RoleLvCfg', level + 1));
    const bar = this.part('progressBar', ExpFill);
    const progress = this.part('lb_progress', Label);
    this.part('lb_lv', Label).text = `${level}级`;
    this.part('lb_exp', Label).text = `+${addExp}`;
    this.part('lb_exp').active = !atTop;
    this.part('ic_up').active = false;
    if (atTop) {
      progress.text = '已满级';
      bar.show(1);
      return;
    }

    let remaining = oldExp + addExp;
    for (let passed = oldLevel; passed < level; passed++) remaining -= needed(passed);
    const finish = () => {
      progress.text = `${remaining}/${needed(level)}`;
      this.part('ic_up').active = addLevel > 0;
    };
    progress.text = `${oldExp}/${needed(oldLevel)}`;
    bar.show(oldExp / needed(oldLevel));
    bar.grow(remaining / needed(level), addLevel > 0);
    if (addLevel) this.scheduleOnce(finish, 1);
    else finish();
  }
}

export function GainRow(): Element {
  return (
    <row
      name="item_PartnerLvUp"
      src="ui/card"
      w={620}
      h={132}
      gap={12}
      padding={{ left: 10, right: 24 }}
      use={item_PartnerLvUp}
    >
      <RoleHead />
      <column w={452} gap={12}>
        <row stretch gap={10} h={40}>
          <Text role="heading" name="lb_name" maxWidth={230} />
          <Text role="price" name="lb_lv" />
          <sprite name="ic_up" src="ui/arrow_gain" w={32} h={32} />
          <node grow h={10} />
          <Text role="gain" name="lb_exp" />
        </row>
        <ExpBar name="progressBar" w={452} />
      </column>
    </row>
  );
}
