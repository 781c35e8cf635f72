/** What was tapped on the first page. */
export enum ServerEnums {
  /** A question that many ask. */
  ServerListTypeHot = 0,
  /** A class of questions. */
  ServerListTypeClass = 1,
}
