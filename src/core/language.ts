import { tables } from './tables';

/** Values for the placeholders of a text, by name: {0: 5} fills "{0}级解锁". */
export type TextValues = Readonly<Record<string, string | number>>;

const found = new Map<string, string>();

/**
 * The text of a key: from the language table, else from the table of error texts, else the key itself.
 * So a text that is no key comes back as it is, and before the tables are loaded every key does.
 * Each placeholder is replaced once, at its first place. Values are taken literally, even when they look like one.
 */
export function i18nLanguage(key: string, values?: TextValues): string {
  const text = lookUp(key);
  if (!text) return key;
  if (!values) return text;
  const unused = new Set(Object.keys(values));
  return text.replace(/\{([^{}]+)\}/g, (placeholder, name: string) =>
    unused.delete(name) ? `${values[name]}` : placeholder,
  );
}

function lookUp(key: string): string | undefined {
  let text = found.get(key);
  if (text) return text;
  text = read('LanguageCfg', key) || read('ErrorCodeCfg', key);
  if (text) found.set(key, text);
  return text;
}

function read(table: 'LanguageCfg' | 'ErrorCodeCfg', key: string): string | undefined {
  const row = tables().getTableRow(table, key, 'Key') as { config: { Des?: string } } | undefined;
  return row?.config.Des;
}
