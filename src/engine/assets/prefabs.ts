import type { Prefab } from '../jsx/prefab';
import { reportError } from '../log';
import { Node } from '../Node';

type Loader = () => Promise<unknown>;

/**
 * Layouts by name. `import.meta.glob('../**\/*.prefab.tsx')` of the shell fills it with loaders, so that the code of
 * a feature comes when its first window opens. A path finds the layout of its last segment:
 * "UI/mainPage/window/pet/UI_Pet" is `UI_Pet.prefab.tsx`.
 */
class Prefabs {
  private readonly loaders = new Map<string, { file: string; load: Loader }>();
  private readonly loaded = new Map<string, Prefab>();

  /** Loaders of layout modules by file path. */
  add(modules: Record<string, Loader>): void {
    for (const [file, load] of Object.entries(modules)) {
      const name = nameOf(file);
      const other = this.loaders.get(name);
      if (other && other.file !== file) reportError(`Two layouts are called "${name}": ${other.file} and ${file}`);
      this.loaders.set(name, { file, load });
    }
  }

  /** A layout made in code. */
  define(name: string, prefab: Prefab): void {
    this.loaded.set(nameOf(name), prefab);
  }

  has(path: string): boolean {
    return this.loaded.has(nameOf(path)) || this.loaders.has(nameOf(path));
  }

  names(): string[] {
    return [...new Set([...this.loaders.keys(), ...this.loaded.keys()])].sort();
  }

  /** The layouts in the same folder, this one included: windows have their cells beside them. */
  beside(path: string): string[] {
    const folder = (file = '') => file.slice(0, file.lastIndexOf('/'));
    const own = folder(this.loaders.get(nameOf(path))?.file);
    return [...this.loaders].flatMap(([name, { file }]) => (own && folder(file) === own ? name : []));
  }

  /** Fails when there is no such layout or its module cannot be loaded. */
  async load(path: string): Promise<Prefab> {
    const name = nameOf(path);
    const known = this.loaded.get(name);
    if (known) return known;
    const entry = this.loaders.get(name);
    if (!entry) throw new Error(`There is no layout "${path}"`);
    const module = (await entry.load()) as { default?: Prefab };
    if (typeof module.default?.create !== 'function') throw new Error(`${entry.file} exports no layout as default`);
    this.loaded.set(name, module.default);
    return module.default;
  }

  /** The layout if it is already loaded. */
  get(path: string): Prefab | null {
    return this.loaded.get(nameOf(path)) ?? null;
  }

  /** A new tree from a loaded layout, at once. One that is missing or fails gives an empty node and a line in the log. */
  create(path: string): Node {
    try {
      const prefab = this.get(path);
      if (!prefab) throw new Error('it is not loaded');
      return prefab.create();
    } catch (error) {
      reportError(`Layout "${path}" cannot be built`, error);
      return new Node(nameOf(path));
    }
  }
}

function nameOf(path: string): string {
  return path.slice(path.lastIndexOf('/') + 1).replace(/\.prefab\.tsx$/, '');
}

export const prefabs = new Prefabs();
