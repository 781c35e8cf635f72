import type { Prefab } from '../engine';

// In a file of its own: Vite's look for dependencies fails at layouts that hold an `import.meta.glob`.

/** The ready effects by file. */
export const effects = import.meta.glob<{ default: Prefab }>('../ui/effects/**/*.prefab.tsx', { eager: true });
