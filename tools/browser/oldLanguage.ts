/** What the language got after the phones of 2021, by where it lies. */
const NEWER: [object, string[]][] = [
  [Object, ['hasOwn', 'groupBy']],
  [Map, ['groupBy']],
  [Promise, ['withResolvers', 'try']],
  [Array, ['fromAsync']],
  [Array.prototype, ['at', 'findLast', 'findLastIndex', 'toReversed', 'toSorted', 'toSpliced', 'with']],
  [Object.getPrototypeOf(Uint8Array.prototype), ['at', 'findLast', 'findLastIndex', 'toReversed', 'toSorted', 'with']],
  [String.prototype, ['at', 'isWellFormed', 'toWellFormed']],
  [Set.prototype, ['union', 'intersection', 'difference', 'symmetricDifference', 'isSubsetOf', 'isSupersetOf']],
  [Set.prototype, ['isDisjointFrom']],
  [Uint8Array, ['fromBase64', 'fromHex']],
  [Uint8Array.prototype, ['toBase64', 'toHex', 'setFromBase64', 'setFromHex']],
  [
    Object.getPrototypeOf(Object.getPrototypeOf([].values())),
    ['map', 'filter', 'take', 'drop', 'flatMap', 'reduce', 'toArray', 'forEach', 'some', 'every', 'find'],
  ],
  [globalThis, ['Iterator', 'SuppressedError', 'DisposableStack', 'AsyncDisposableStack', 'Float16Array']],
];

// Older phones do not know these. Whoever imports this module first does not, either.
for (const [owner, names] of NEWER) for (const name of names) Reflect.deleteProperty(owner, name);

export {};
