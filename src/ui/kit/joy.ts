/** How much there is to celebrate. */
export enum Joy {
  /** Currencies and what every day brings. */
  small = 0,
  /** Something rare, a new function, a new level. */
  large = 1,
  /** The rarest things, a promotion. */
  huge = 2,
}
