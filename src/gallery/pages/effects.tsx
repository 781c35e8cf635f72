import { build, type ClipData, Clips, type Element, type Node, tween } from '../../engine';
import { gain, gained } from '../../ui/effects/clips';
import { TurningLight } from '../../ui/effects/shine';
import { Celebration, SkillBanner, Text } from '../../ui/kit';
import { effects } from '../effects';
import { entry, type GalleryPage } from '../page';

const names = Object.keys(effects).map(file => ({ file, name: /([^/]+)\.prefab/.exec(file)![1]! }));
/** Those around icons have their size; the others are as large as the figures they belong to. */
const small = /^(eqcolor|itemframe|itembackground|item_finger)/;

/** Plays without end: a clip that does not loop begins anew after a moment. */
function again(cell: Node, effect: Node): void {
  cell.addChild(effect);
  const clips = effect.first(Clips)!;
  if (!clips.clip()!.loop) tween(cell).forever(t => t.delay(clips.length() + 0.6).call(() => void clips.play()));
}

function cell(name: string, size: number, make: () => Node): Element {
  return (
    <shape w={size} h={size + 24} color="#2A5B4E" radius={14}>
      <node setup={place => again(place, make())} y={12} />
      <Text role="note" size={16} color="#CFEBDD" text={name} margins={{ bottom: 6, x: 0 }} />
    </shape>
  );
}

function prefabs(wanted: boolean, size: number, scale: number) {
  return (
    <grid columns={Math.floor(670 / size)} gap={8}>
      {names
        .filter(({ name }) => small.test(name) === wanted)
        .map(({ file, name }) =>
          cell(name, size, () => {
            const effect = effects[file]!.default.create();
            effect.setScale(name === 'item_UIeffect_levelUp' ? 0.3 : scale);
            return effect;
          }),
        )}
    </grid>
  );
}

function moved(clip: ClipData, content: Element): Node {
  const node = build(<node>{content}</node>);
  node.add(Clips, { clips: { clip }, playOnShow: true });
  return node;
}

export default {
  title: 'Effects',
  bundles: ['ui'],
  entries: [
    entry('on figures: hits, fire, magic, water, a new level', () => prefabs(false, 210, 0.72)),
    entry('around icons: qualities, frames, the finger of the guide', () => prefabs(true, 158, 0.9)),
    entry('numbers: gained, a counter that grew', () => (
      <grid columns={3} gap={8}>
        {cell('gained', 210, () => moved(gained, <Text role="heal" text="+777" />))}
        {cell('gain', 210, () => moved(gain, <Text role="critical" size={44} text="1,284" />))}
        {cell('turning light', 210, () => build(TurningLight({ size: 200 })))}
      </grid>
    )),
    entry('names of skills', () => (
      <shape w={670} h={240} color="#2A5B4E" radius={14}>
        <mask w={670} h={240}>
          <node w={670} h={100} y={60} setup={node => again(node, build(<SkillBanner text="烈焰斩！" />))} />
          <node w={670} h={100} y={-50} setup={node => again(node, build(<SkillBanner enemy text="深谷龙息！" />))} />
        </mask>
      </shape>
    )),
    entry('a celebration opens', () => (
      <mask w={670} h={400} setup={node => again(node, build(<Celebration title="恭喜获得" />))} />
    )),
  ],
} satisfies GalleryPage;
