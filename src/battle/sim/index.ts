/**
 * The simulation of every battle. It knows nothing of the screen, the network or the signed-in player: two sides, the
 * tables and a source of random numbers go in, the outcome and, when asked for, a record for the replay come out.
 */
export * from './actors';
export { ActorBufMgr, Buf } from './buffs';
export { BattleContext, type BattleOptions } from './context';
export * from './definitions';
export { BattleFormula } from './formula';
export * from './json';
export * from './opponents';
export { ActorProperty, ActorProps, PropFactors } from './props';
export { seededRandom } from './random';
export { BattleRecord, Convertor } from './record';
export * from './results';
export {
  addSide,
  type BattleInput,
  type BattleOutcome,
  type BattleSide,
  fight,
  newInstanceId,
  simulate,
} from './simulate';
export { type BattleTableName, BattleTables, type PetRecord, type TableReader } from './tables';
