import { prefab } from '../../../engine';
import { CardBattlePage } from '../page/CardBattlePage';
import { Season5CardBattle } from './season5Pages';

export default prefab(() => (
  <CardBattlePage
    name="season_5_cardbattle"
    use={Season5CardBattle}
    slotPoints={['SEASON_5_CARD_BATTLE_LINEUP_0', 'SEASON_5_CARD_BATTLE_LINEUP_1', 'SEASON_5_CARD_BATTLE_LINEUP_2']}
  />
));
