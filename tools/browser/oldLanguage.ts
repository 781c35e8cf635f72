import { growOld } from './growOld';

// Whoever imports this module first is a phone of 2021.
growOld();
