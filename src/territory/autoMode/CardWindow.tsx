import { DAY_SECONDS, secToClock } from '../../core/common/durations';
import { ERechargeMonthId, PayGoodsType } from '../../core/Enums';
import { i18nLanguage } from '../../core/language';
import { TableHelper } from '../../core/TableHelper';
import { type Element, Label, RichText } from '../../engine';
import { PayData } from '../../shop/pay/PayData';
import { showTips } from '../../ui/feedback/tips';
import { colors, OpenButton, Row, Text } from '../../ui/kit';
import { calls } from '../../ui/window/buttons';
import { MiddleWindow } from '../../ui/window/MiddleWindow';
import { TerritoryData } from '../TerritoryData';

export const daysText = (card: ERechargeMonthId): string =>
  i18nLanguage('txt_territory_auto_4', { 0: TableHelper.getConfig('RechargeMonthCfg', card)?.AddTime ?? 0 });

/** A window that shows the foreman's time left in "info" and sells more of it with `CardButtons`. */
export abstract class CardWindow extends MiddleWindow {
  /** An order went through. */
  protected abstract ordered(): void;

  protected showCards(): void {
    const left = TerritoryData.Instance.getAutoModeTime;
    this.part('info', RichText).text = i18nLanguage(left > 0 ? 'txt_territory_auto_3' : 'txt_territory_auto_2', {
      0: secToClock(Math.max(left, 0)),
    });
    for (const [button, card] of [
      ['btn_pay', ERechargeMonthId.FOREMAN_WEEK],
      ['btn_pay2', ERechargeMonthId.FOREMAN_MONTH],
    ] as const) {
      this.part(`${button}_title`, Label).text = daysText(card);
      this.part(`${button}_price`, Label).text = `￥${TableHelper.getConfig('RechargeMonthCfg', card)?.RMB}`;
    }
    this.part('OriPrice', Label).text =
      `原价￥${TableHelper.getConfig('RechargeMonthCfg', ERechargeMonthId.FOREMAN_MONTH)?.OriPrice}`;
  }

  async buy(card: ERechargeMonthId): Promise<void> {
    const data = TerritoryData.Instance;
    const order = () => PayData.Instance.getPayInfo(card, PayGoodsType.EPayType_MonthCard, 1);
    if (Math.floor(data.getAutoModeTime / DAY_SECONDS) >= data.maxDay) void showTips('txt_territory_auto_6');
    else if (await this.ask(order, { refused: 'quiet' })) this.ordered();
  }

  B_pay(): void {
    void this.buy(ERechargeMonthId.FOREMAN_WEEK);
  }

  B_pay2(): void {
    void this.buy(ERechargeMonthId.FOREMAN_MONTH);
  }
}

/** The week card and the month card. */
export function CardButtons(): Element {
  const card = (name: string, action: string, note?: Element) => (
    <column gap={4}>
      <row gap={10}>
        <Text name={`${name}_title`} />
        {note}
      </row>
      <OpenButton name={name} w={230} textName={`${name}_price`} click={calls(action)} />
    </column>
  );
  const formerPrice = (
    <Text role="note" name="OriPrice">
      <shape color={colors.red} h={2} margins={{ left: 0, right: 0, y: 0 }} />
    </Text>
  );
  return (
    <Row name="cards" justify="center" gap={40}>
      {card('btn_pay', 'B_pay')}
      {card('btn_pay2', 'B_pay2', formerPrice)}
    </Row>
  );
}
