import {
  assets,
  build,
  Component,
  type Element,
  game,
  Label,
  type Node,
  reportError,
  ScrollView,
  Toggle,
  ToggleGroup,
  whole,
} from '../engine';
import type { GlDisplay } from '../engine/display/GlDisplay';
import type { Entry, GalleryPage } from './page';

/** The tabs of all pages above the entries of one. */
export class Gallery extends Component {
  pages: ReadonlyMap<string, () => Promise<GalleryPage>> = new Map();
  private shown = '';

  override start(): void {
    this.schedule(() => this.showStats(), 1);
    const wanted = new URLSearchParams(location.search).get('page') ?? '';
    void this.open(this.pages.has(wanted) ? wanted : [...this.pages.keys()][0]!);
  }

  async open(name: string): Promise<void> {
    this.shown = name;
    const tab = this.node.find(name)!;
    tab.get(Toggle)?.setSilently(true);
    this.node.first(ScrollView)!.reveal(tab, 0.3);
    const page = await this.pages.get(name)!();
    await Promise.allSettled([assets.load(['ui', ...(page.bundles ?? [])])]);
    if (this.shown !== name) return;
    const view = this.node.find('entries')!;
    const content = view.child('content')!;
    content.clear();
    for (const entry of page.entries) content.addChild(card(entry));
    view.get(ScrollView)!.scrollToTop();
    const query = new URLSearchParams(location.search);
    query.set('page', name);
    history.replaceState(null, '', `?${query}`);
    Object.assign(window, { ready: name });
  }

  /** Draw calls of the last picture, once a second. */
  private showStats(): void {
    const { stats } = game.display as GlDisplay;
    this.node.find('stats')!.get(Label)!.text = `${this.shown}: ${stats.drawCalls} draw calls`;
  }
}

/** An entry with its title. One that cannot be built shows why. */
function card({ title, make }: Entry): Node {
  const node = build(
    <column w={710} src="ui/card" gap={14} padding={20}>
      <label text={title} size={22} color="#BB7736" stretch fit="wrap" />
    </column>,
  );
  try {
    const made = make();
    node.addChild('tag' in made ? build(made) : made);
  } catch (error) {
    reportError(`gallery entry "${title}"`, error);
    node.addChild(build(<label text={String(error)} size={22} color="#EE0404" w={660} />));
  }
  return node;
}

export function galleryLayout(names: readonly string[], open: (name: string) => void): Element {
  return (
    <node margins={whole}>
      <scroll horizontal h={84} margins={{ left: 0, right: 0, top: 0 }}>
        <row gap={8} padding={{ left: 16, right: 16, top: 12, bottom: 4 }} use={ToggleGroup}>
          {names.map(name => (
            <toggle name={name} h={64} w={60 + name.length * 16} transition="none" turned={on => on && open(name)}>
              <shape name="Off" color="#2A4A58" radius={32} margins={whole} />
              <shape name="Checkmark" color="#FAAC3D" radius={32} margins={whole} active={false} />
              <label text={name} size={26} />
            </toggle>
          ))}
        </row>
      </scroll>
      <scroll name="entries" margins={{ left: 0, right: 0, top: 90, bottom: 0 }}>
        <column name="content" w={750} gap={16} padding={20} />
      </scroll>
      <row src="ui/pill_night" h={44} padding={{ left: 18, right: 18 }} margins={{ right: 10, bottom: 8 }}>
        <label name="stats" text="" size={20} />
      </row>
    </node>
  );
}
