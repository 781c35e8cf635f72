import { build, Sprite, tween } from '../../engine';
import { entry, type GalleryPage } from '../page';

const HERO = 'ui/button_close';

export default {
  title: 'Sprites and shapes',
  bundles: ['Heads'],
  entries: [
    entry('own size, stretched, kept in shape, mirrored, turned', () => (
      <row gap={30} h={120}>
        <sprite src={HERO} />
        <sprite src={HERO} w={140} h={60} />
        <sprite src={HERO} w={140} h={60} fit="inside" />
        <sprite src={HERO} scaleX={-1} />
        <sprite src={HERO} angle={30} />
      </row>
    )),
    entry('tinted, grey, half clear, missing', () => (
      <row gap={30} h={100}>
        <sprite src={HERO} color="#7CC7FF" />
        <sprite src={HERO} grey />
        <sprite src={HERO} opacity={128} />
        <sprite src={`ui/${'nothing'}`} w={75} h={75} color="#BB7736" />
      </row>
    )),
    entry('nine-slice: borders keep their size', () => (
      <row gap={20}>
        <sprite src="ui/panel" w={120} h={120} />
        <sprite src="ui/panel" w={300} h={160} />
        <sprite src="ui/panel" w={100} h={60} />
      </row>
    )),
    entry('filled from each side', () => {
      const node = build(
        <row gap={24} h={100}>
          <sprite src={HERO} fill="left" />
          <sprite src={HERO} fill="right" />
          <sprite src={HERO} fill="bottom" />
          <sprite src={HERO} fill="top" />
        </row>,
      );
      for (const sprite of node.all(Sprite)) {
        sprite.amount = 0.4;
        tween(sprite).forever(t => t.to(1.5, { amount: 1 }).to(1.5, { amount: 0.1 }));
      }
      return node;
    }),
    entry('dissolving', () => {
      const node = build(
        <row gap={30} h={170}>
          <sprite src="ui/card" w={130} h={160} color="#49B86B" />
          <sprite src="ui/panel" w={130} h={160} />
          <sprite src={HERO} scale={1.6} />
        </row>,
      );
      for (const sprite of node.all(Sprite)) {
        sprite.dissolved = 0.35;
        tween(sprite).forever(t => t.to(2, { dissolved: 1 }).delay(0.5).set({ dissolved: 0 }).delay(0.5));
      }
      return node;
    }),
    entry('from another address', () => {
      const node = build(<sprite w={100} h={100} />);
      const canvas = document.createElement('canvas');
      canvas.width = canvas.height = 100;
      const context = canvas.getContext('2d')!;
      context.fillStyle = '#A667E0';
      context.arc(50, 50, 48, 0, 7);
      context.fill();
      void node.get(Sprite)!.showRemote(canvas.toDataURL());
      return node;
    }),
    entry('shapes: plates, borders, discs, a hole', () => (
      <row gap={20} h={130}>
        <shape w={110} h={110} color="#4798EA" radius={24} border={{ color: '#2F6FBF', width: 6 }} />
        <shape w={110} h={110} color="#1DB96B" radius={99} />
        <shape w={110} h={60} color={null} radius={30} border={{ color: '#E4553D', width: 5 }} />
        <shape w={130} h={130} color="#12343BCC" hole={{ x: 10, y: 10, w: 60, h: 60, radius: 14 }} />
      </row>
    )),
  ],
} satisfies GalleryPage;
