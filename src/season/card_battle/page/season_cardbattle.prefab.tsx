import { prefab } from '../../../engine';
import { CardBattlePage } from './CardBattlePage';
import { SeasonCardBattle } from './SeasonCardBattle';

export default prefab(() => (
  <CardBattlePage
    name="season_cardbattle"
    use={SeasonCardBattle}
    slotPoints={['SEASON_CARD_BATTLE_LINEUP_0', 'SEASON_CARD_BATTLE_LINEUP_1', 'SEASON_CARD_BATTLE_LINEUP_2']}
    discount
  />
));
