import { Config } from './store/Config';
import { objectTables, type TableName } from './store/catalogue';
import { copies, entities } from './store/state';

/** Fills the store of a test with a few rows; tables that are not given are empty. */
export function loadRows(bodies: { [T in TableName]?: object }): void {
  entities.clear();
  copies.clear();
  Config.Instance.load(name => bodies[name] ?? ((objectTables as readonly string[]).includes(name) ? {} : []));
}
