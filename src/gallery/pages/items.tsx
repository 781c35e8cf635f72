import { Config } from '../../data/store/Config';
import { assets, build, game } from '../../engine';
import '../../game/layouts';
import { bindItems } from '../../ui/items/bindItems';
import { entry, type GalleryPage } from '../page';
import layout from '../windows/KitItems.prefab';
import sample from '../windows/KitItems.sample';

const tables = await assets.open('config');
Config.Instance.load(name => tables.json(name));

export default {
  title: 'Items',
  bundles: ['Common', 'Items', 'Equip', 'UIMain', 'frame'],
  entries: [
    entry('everything that shows items: icons, costs, money, counts and dropdowns', () => {
      const window = layout.create();
      const root = window.child('root')!;
      const resize = () => window.setSize(root.width, root.height + 80);
      root.on('size', resize);
      resize();
      game.after(0, () => void sample.after(window));
      return window;
    }),
    entry('equipment of all 22 qualities, with frames, stars and lights', () => {
      const node = build(<grid columns={5} gap={8} />);
      const slots = 12;
      const pieces = Array.from({ length: 22 }, (_, i) => ({ Id: 100000 + (i + 1) * 100 + (i % slots) + 1 }));
      void bindItems(node, pieces);
      return node;
    }),
  ],
} satisfies GalleryPage;
