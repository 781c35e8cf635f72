import '../card_battle/SeasonDataCardBattleData';
import { enterExampleSeason, pageSample } from '../core/exampleSeason';

export default pageSample(() =>
  enterExampleSeason(1002, { cardVersus: { gift: { buy: [{ goodsId: 100203, count: 1 }] } } }),
);
