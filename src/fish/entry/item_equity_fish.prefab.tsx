import { prefab } from '../../engine';
import { RichText, Row } from '../../ui/kit';
import { item_equity_fish } from './item_equity_fish';

export default prefab(() => (
  <Row name="item_equity_fish" h={40} use={item_equity_fish}>
    <sprite src="ui/tick" w={34} h={34} />
    <RichText name="info" />
  </Row>
));
