import { growOld } from './growOld';

// A program that imports this module first runs as if on a phone of 2021.
growOld();
