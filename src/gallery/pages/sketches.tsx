import { assets, type Element, type Node, type Prefab, whole } from '../../engine';
import { OpenButton, Text } from '../../ui/kit';
import { entry, type GalleryPage } from '../page';
import creatures from '../windows/KitCreatures.prefab';
import list from '../windows/KitList.prefab';
import listSample from '../windows/KitList.sample';

await Promise.allSettled([assets.open('Spine')]);

const scale = 0.88;

/** The whole screen of a phone, a little smaller. */
function screen(name: string, layout: Prefab, fill?: (window: Node) => unknown) {
  const show = (place: Node) => {
    const window = place.addChild(layout.create());
    fill?.(window);
  };
  return entry(name, () => (
    <column gap={16}>
      <mask w={750 * scale} h={1624 * scale}>
        <node w={750} h={1624} scale={scale}>
          <shape color="#1D3B4A" margins={whole} />
          <node w={750} h={1624} setup={show} />
        </node>
      </mask>
      {alone(name)}
    </column>
  ));
}

/** Opens a page or window by itself, as players see it. */
function alone(name: string): Element {
  return <OpenButton w={300} text="单独打开" click={() => location.assign(`shots.html?name=${name}`)} />;
}

function page(name: string, text: string) {
  return entry(name, () => (
    <column gap={16}>
      <Text role="note" text={text} />
      {alone(name)}
    </column>
  ));
}

export default {
  title: 'Screens that set the look',
  bundles: ['ui', 'Heads', 'Items', 'Common', 'Skill', 'Buff', 'Cards_ic', 'frame', 'BattleBG'],
  entries: [
    page('UI_Login', '登录界面，游戏中的真实页面'),
    page('UI_Main', '主界面，游戏中的真实页面'),
    screen('KitList', list, listSample.after),
    screen('KitCreatures', creatures),
  ],
} satisfies GalleryPage;
