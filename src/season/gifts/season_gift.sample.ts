import '../card_battle/SeasonDataCardBattleData';
import { enterSampleSeason, pageSample } from '../core/sampleSeason';

export default pageSample(() =>
  enterSampleSeason(1002, { cardVersus: { gift: { buy: [{ goodsId: 100203, count: 1 }] } } }),
);
