import { prefab } from '../../engine';
import { Popup, space } from '../../ui/kit';
import { entries } from './entries';
import { Banner } from './parts';
import { UI_Welfare } from './UI_Welfare';

export default prefab(() => (
  <Popup name="UI_Welfare" use={UI_Welfare} title="福利">
    {entries.map(({ page }, i) => (
      <button name={`btn_entry_${i + 1}`} w={space.inner} h={160}>
        <Banner of={page} />
      </button>
    ))}
  </Popup>
));
