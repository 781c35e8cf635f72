import { GuideData } from '../../adventure/guide/GuideData';
import { ConditionBagType, GUIDE_KEY } from '../../core/Enums';
import { i18nLanguage } from '../../core/language';
import { hasNavigatedAway } from '../../core/pendingRequests';
import { type Cost, PetCFGUtils } from '../../data/access/PetCFGUtils';
import { type Element, Label, type LayoutProps, RichText as RichLabel, register, whole } from '../../engine';
import { PayData } from '../../shop/pay/PayData';
import { showTips } from '../../ui/feedback/tips';
import { GameMgr } from '../../ui/GameMgr';
import { CostLine } from '../../ui/items/CostLine';
import { item_cost } from '../../ui/items/item_cost';
import { showAffordable } from '../../ui/items/showAffordable';
import { Column, colors, PrimaryButton, RichText, Row, Text } from '../../ui/kit';
import { openUITeamFirst } from '../../ui/page/opening';
import { UIbase } from '../../ui/window/UIbase';
import { G_PetData, type Offer } from '../PetData';
import { lineLayouts, showLines } from '../widgets/attributeLines';
import { canPay } from '../widgets/helpers';
import { firstSkill, showName, shownQuality, showTags, skillText } from '../widgets/looks';

const ink = '#fff0c3';

/** Whether the player can pay in the shop. If not, a popup tells where to get more, and a gift pack may be offered. */
export function canPayInShop(cost: Cost | undefined): boolean {
  if (!cost || canPay([cost])) return true;
  PayData.Instance.checkConditionBag(ConditionBagType.Type_PetBuy);
  return false;
}

export const priceOf = ({ configId }: Offer): Cost | undefined => PetCFGUtils.getCFGPetBuyCost(configId)?.[0];

/** The chosen offer with its skill, attributes and price. */
export class PetSummonInfo extends UIbase {
  static {
    register(PetSummonInfo, 'PetSummonInfo');
  }

  override async Show(offer: Offer): Promise<void> {
    const { configId } = offer;
    const price = priceOf(offer);
    showName(this.part('txt_name', Label), offer);
    this.part('txt_quality', Label).text = i18nLanguage(`txt_probability_quality_${shownQuality(offer)}`);
    showTags(this.part('root_skill_tag'), offer);
    this.part('rtxt_des', RichLabel).text = skillText(firstSkill(configId), ink, ink, ': ');
    showLines(this.part('root_attributes'), lineLayouts.dark, PetCFGUtils.getCFGPetAttributes(configId, 1));
    this.part('root_has_summon').active = offer.buyStatus === 1;
    for (const name of ['btn_buy', 'root_buy_cost']) this.part(name).active = offer.buyStatus !== 1;
    if (price) {
      void this.part('root_buy_cost', item_cost).Show(price);
      showAffordable(this.part('btn_buy'), price.Id, price.num, G_PetData.getPetGridEmptyLeft() > 0);
    }
    this.bindTouchEnd('btn_buy', () => this.buy(offer));
  }

  private async buy(offer: Offer): Promise<void> {
    void GuideData.Instance.doGuide(GUIDE_KEY.petBuy);
    const buy = async () => {
      if (!canPayInShop(priceOf(offer))) return;
      if (!G_PetData.getPetGridEmptyLeft()) return void showTips('Pet_Tips06');
      const petId = await G_PetData.requestPetBuy(offer.pos);
      if (hasNavigatedAway()) GameMgr.Instance.showBought([{ key: offer.configId, value: 1 }]);
      else await openUITeamFirst('UI_PetSummonResult', petId);
    };
    // The next pet does not wait for the answer to the last.
    await this.ask(buy, { key: offer.pos });
  }
}

/** A dark plate over scenery. */
export function Plate(props: LayoutProps): Element {
  const { children, ...rest } = props;
  return (
    <column stretch gap={8} padding={{ left: 22, right: 22, top: 14, bottom: 16 }} {...rest}>
      <shape color="#12343BE6" radius={22} margins={whole} border={{ color: '#FFF0C355', width: 2 }} />
      {children}
    </column>
  );
}

export function OfferPanel(): Element {
  return (
    <Plate name="pet_summon_info" use={PetSummonInfo}>
      <Row h={140}>
        <Column grow align="start" gap={6}>
          <Row h={46} stretch={false}>
            <Text role="pill" size={38} name="txt_name" />
            <Text role="pill" size={24} color={ink} name="txt_quality" />
            <row name="root_skill_tag" gap={6} />
          </Row>
          <RichText role="pill" name="rtxt_des" size={24} w={460} h={84} align="left" fit="shrink" />
        </Column>
        <Column w={190} gap={6}>
          <CostLine name="root_buy_cost" pill />
          <PrimaryButton name="btn_buy" text="召唤" w={190} />
          <Text role="pill" size={30} color={colors.shine} name="root_has_summon" text="txt_has_summon" />
        </Column>
      </Row>
      <Row name="root_attributes" justify="between" />
    </Plate>
  );
}
