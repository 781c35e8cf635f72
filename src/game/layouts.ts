import { prefabs } from '../engine';

// Every layout is a file of its own, fetched when it is first needed.
prefabs.add(import.meta.glob(['../**/*.prefab.tsx', '!../gallery/**']));
