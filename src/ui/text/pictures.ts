import { TableHelper } from '../../core/TableHelper';
import { textPictures } from '../../engine';

/** Paths of the pictures that texts have named so far. */
const known = new Map<string, string>();

/** Texts name the small pictures of items without their bundle: `<img src='ic_res_spar'/>`. */
function pathOf(name: string): string {
  if (name.includes('/')) return name;
  let path = known.get(name);
  if (path) return path;
  path = TableHelper.getAllConfigs('ItemCfg').find(({ MiniIcon }) => MiniIcon.endsWith(`/${name}`))?.MiniIcon;
  if (path) known.set(name, path);
  return path ?? `Common/${name}`;
}

textPictures.pathOf = pathOf;
