/**
 * Names under which the build publishes the lists and fonts, by their plain ones. As with pictures, the name changes
 * with what is in the file, so that after an update no browser takes one that it has kept. The page holds the names and
 * not the program, which would otherwise be new with every table.
 */
const names = (globalThis as { publishedNames?: Record<string, string> }).publishedNames ?? {};

/** The name that a file has on the server. */
export function published(file: string): string {
  return Object.hasOwn(names, file) ? names[file]! : file;
}

/** Whether a page names the same files as this one. */
export function hasSameFiles(page: string): boolean {
  return page.includes(JSON.stringify(names));
}
