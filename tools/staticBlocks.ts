import type { Plugin } from 'vite';

/** The place behind the bracket that closes the one before `from`. */
function endOf(code: string, from: number): number {
  let open = 1;
  let at = from;
  for (; open && at < code.length; at++) open += code[at] === '{' ? 1 : code[at] === '}' ? -1 : 0;
  return at;
}

/**
 * Phones of 2021 read all of our classes but for `static { … }`. With an older target the compiler would take that away,
 * and every field with it, which makes each new object several times dearer. So blocks become the start of a field.
 */
export function staticBlocks(): Plugin {
  return {
    name: 'static-blocks',
    enforce: 'pre',
    transform(code, id) {
      if (!/\.tsx?$/.test(id) || !code.includes('static {')) return null;
      let result = code;
      for (let at = 0, count = 0; (at = result.indexOf('static {', at)) >= 0; count++) {
        const body = at + 'static {'.length;
        const end = endOf(result, body);
        result = `${result.slice(0, at)}static #block${count} = (() => {${result.slice(body, end)})();${result.slice(end)}`;
        at = end;
      }
      // Lines stay where they are.
      return { code: result, map: null };
    },
    generateBundle(_options, bundle) {
      for (const file of Object.values(bundle)) {
        if (file.type === 'chunk' && /\bstatic\s*\{/.test(file.code)) this.error(`${file.fileName} has a static block`);
      }
    },
  };
}
