import { type ConfigDataName, type EarlyDataName, makeData, registerData } from './DataMgr';
import { type Neighbours, supplyNeighbour } from './neighbour';
import type { SingleBase } from './SingleFactory';

// For tests and samples: stand-ins for data objects, which need only have the members that the test uses.

export const registerFake = registerData<ConfigDataName>;

export const makeFake = <T extends SingleBase>(name: EarlyDataName, cls: new () => T): T => makeData(name, cls);

/** Only the members that the test needs. */
export const fakeNeighbour = <Name extends keyof Neighbours>(name: Name, part: Partial<Neighbours[Name]>): void =>
  supplyNeighbour<string>(name, () => part);
