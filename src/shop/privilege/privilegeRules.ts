/** The card type that adds experience, a limited number of times a day. The other one shortens the anvil's upgrades. */
export const EXPERIENCE_CARD = 1;

/** Whether a privilege card has any level ahead to hasten. The experience card also leads to the other one. */
export const hastensLevels = (cardType: number, ahead: { role: boolean; anvil: boolean }): boolean =>
  ahead.anvil || (cardType === EXPERIENCE_CARD && ahead.role);
