import { RES } from '../core/Enums';
import { Config } from '../data/store/Config';
import { BundleMgr } from '../ui/assets/BundleMgr';

let loading: Promise<void> | undefined;

/** The tables, for windows that may open before anybody has signed in. */
export function loadTables(): Promise<void> {
  if (Config.Instance.entities.size > 0) return Promise.resolve();
  loading ??= BundleMgr.loadDir(RES.config)
    .then(files => {
      if (Config.Instance.entities.size === 0) Config.Instance.init(files);
    })
    .finally(() => {
      loading = undefined;
    });
  return loading;
}
