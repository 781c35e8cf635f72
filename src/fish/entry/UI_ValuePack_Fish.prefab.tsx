import { prefab } from '../../engine';
import { BuyButton, Poster, StruckPrice } from '../../shop/parts';
import { Column, colors, GoButton, Panel, Popup, RichText, Section, Text } from '../../ui/kit';
import { RewardRow } from '../../ui/widgets/RewardRow';
import { UI_ValuePack_Fish } from './UI_ValuePack_Fish';

export default prefab(() => (
  <Popup name="UI_ValuePack_Fish" use={UI_ValuePack_Fish} title="钓鱼特权卡" gap={12}>
    <Poster src="UIMainWin/UI_Pay_Res/img_fish_card_bg" h={240}>
      <Text role="sceneLarge" size={52} text="专享特权" ax={0} x={-284} y={36} />
      <Text role="scene" color={colors.shine} text="有效时间：永久" ax={0} x={-282} y={-32} />
      <sprite name="discount" src="UIMainWin/UI_Pay_Res/seal" w={124} h={124} angle={10} x={40} y={44}>
        <Text role="smallButton" size={28} color={colors.shine} name="PercentOff" />
      </sprite>
    </Poster>
    <Panel gap={6}>
      <Text role="note" text="购买后立即解锁以下权益" />
      <Column name="list" stretch gap={6} />
    </Panel>
    <Section text="购买获得" />
    <Panel align="start" gap={8}>
      <RichText name="lb_1" />
      <RichText name="lb_2" text="txt_tequan_tips02" />
      <RewardRow name="prizelist" iconScale={0.76} />
    </Panel>
    <Column name="offer" gap={6}>
      <StruckPrice textName="originalPrice" />
      <BuyButton name="buyBtn" textName="price" />
    </Column>
    <GoButton name="getBtn" textName="getLb" w={280} h={84} />
  </Popup>
));
