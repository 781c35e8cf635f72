/** Heights of what lies at the edges of the main screen, so that the field behind it knows the room that is left. */
export const topBar = 150;
export const dock = 122;
export const panel = 516;
export const tracker = 100;
export const chatLine = 44;

/** Where the columns of side buttons begin, and the room that the longer one needs. */
export const sideTop = topBar + 16;
export const sideLength = 452;

/** Where the icons of activities begin: from the upper edge, and from both sides. */
export const skyTop = 126;
export const skySide = 114;

/** Room that the field and the columns of side buttons need at least. */
const leastField = 380;

/** Height of the row of activities, which nothing else of the sky may reach. */
export const skyRow = 82;

/** Nothing on the main screen grows wider than this; what a screen has beyond it stays dark. */
export const widest = 1000;

/** What phones see of the field's width. The land beside it is in pictures of its own, which they never load. */
export const fieldWidth = 760;

/** On short screens the panels above the dock shrink a little, so that the field keeps its room. */
export function panelScale(screenHeight: number): number {
  const room = screenHeight - topBar - leastField - dock;
  return Math.min(1, Math.max(0.7, room / (panel + tracker)));
}

/** From the lower edge of the screen up to where the field can be seen. */
export function lowerHeight(screenHeight: number): number {
  return dock + (panel + tracker) * panelScale(screenHeight);
}

/** The room for activities between the columns of side buttons. */
export function skyWidth(screenWidth: number): number {
  return Math.min(screenWidth, widest) - 2 * skySide;
}
