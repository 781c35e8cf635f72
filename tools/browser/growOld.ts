/**
 * Takes from a page or worker what the language and browsers got after the phones of 2021. Self-contained, since pages
 * get its source text.
 */
export function growOld(): void {
  const scope = globalThis as unknown as Record<string, { prototype?: object } | undefined>;
  /** By where it lies: "Array" has functions of its own, "Array#" what each array has. */
  const newer: Record<string, string> = {
    Object: 'hasOwn groupBy',
    Map: 'groupBy',
    Promise: 'withResolvers try',
    Array: 'fromAsync',
    'Array#': 'at findLast findLastIndex toReversed toSorted toSpliced with',
    'String#': 'at isWellFormed toWellFormed',
    'Set#': 'union intersection difference symmetricDifference isSubsetOf isSupersetOf isDisjointFrom',
    Uint8Array: 'fromBase64 fromHex',
    'Uint8Array#': 'toBase64 toHex setFromBase64 setFromHex',
    'Iterator#': 'map filter take drop flatMap reduce toArray forEach some every find',
    AbortSignal: 'abort any timeout',
    'AbortSignal#': 'reason throwIfAborted',
    Response: 'json',
    'Response#': 'bytes',
    'Blob#': 'bytes',
    URL: 'canParse parse',
    'URLSearchParams#': 'size',
    'Crypto#': 'randomUUID',
    'CanvasRenderingContext2D#':
      'roundRect reset letterSpacing wordSpacing fontKerning createConicGradient isContextLost',
    'Document#': 'startViewTransition',
    'Element#': 'checkVisibility getHTML setHTMLUnsafe',
    'HTMLElement#': 'showPopover hidePopover togglePopover inert',
    '': 'Iterator SuppressedError DisposableStack AsyncDisposableStack Float16Array structuredClone reportError scheduler',
  };
  const typedArray = Object.getPrototypeOf(Uint8Array.prototype);
  for (const name of ['at', 'findLast', 'findLastIndex', 'toReversed', 'toSorted', 'with'])
    Reflect.deleteProperty(typedArray, name);
  for (const [place, names] of Object.entries(newer)) {
    const [name = ''] = place.split('#');
    const owner = name ? scope[name] : scope;
    const target = place.endsWith('#') ? owner?.prototype : owner;
    // Workers have no documents.
    if (target) for (const name of names.split(' ')) Reflect.deleteProperty(target, name);
  }
}
