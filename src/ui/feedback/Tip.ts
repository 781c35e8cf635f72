/** What the player asked for cannot be done. The message, a text or its key, is shown as a tip. */
export class Tip extends Error {
  override name = 'Tip';
}
