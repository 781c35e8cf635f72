import { prefab, whole } from '../../engine';
import { Text } from '../../ui/kit';
import { calls } from '../../ui/window/buttons';
import { Poster } from '../parts';
import { item_valuePack } from './item_valuePack';

export default prefab(() => (
  <button name="item_valuePack" w={618} h={150} use={item_valuePack} click={calls('open')}>
    <Poster pictureName="bg" margins={whole}>
      <sprite name="icon" w={124} h={124} x={-228} fit="inside" />
      <Text role="sceneLarge" size={44} name="title" ax={0} x={-152} y={22} />
      <Text role="sceneSmall" name="slogan" color="#FFE9A8" ax={0} x={-152} y={-28} />
    </Poster>
  </button>
));
