import { persist, prefabs } from '../engine';

// Every layout is a file of its own, fetched when it is first needed.
const files = Object.entries(import.meta.glob(['../**/*.prefab.tsx', '!../gallery/**']));
prefabs.add(Object.fromEntries(files.map(([file, load]) => [file, () => persist(load)])));
