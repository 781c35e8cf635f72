import { logger } from '../core/Logger';
import { Config } from '../data/store/Config';
import { BattleTables, type TableReader } from './sim';

let known: { skills: object | undefined; tables: BattleTables } | undefined;

/** The game's tables as the simulation reads them; made anew when a login has loaded them again. */
export function battleTables(): BattleTables {
  const raw = Config.Instance.tables;
  const skills = raw.get('SkillCfg');
  if (!known || known.skills !== skills) {
    const read = (name => Object.values(raw.get(name) ?? [])) as TableReader;
    known = { skills, tables: new BattleTables(read, problem => logger.error(`Battle content: ${problem}`)) };
  }
  return known.tables;
}
