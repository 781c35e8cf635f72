/**
 * The numbered constants of the game rules. Lists and records are texts: "id:count" pairs joined by ";". Where each
 * purchase has a price of its own, the last price holds for all further ones.
 */
export const globals: Record<number, number | string> = {
  // Idle fight
  1: '1.6', // speed in automatic mode with the month card's speed-up…
  151: '1.5', // …and outside automatic mode
  2: '10', // seconds until the hero's special idle animation…
  23: '2;6', // …and its loops: spread, least
  3: '6:10', // coins that fly from a breakdown: fewest, and one more than most
  66: 1000, // experience for one key of the summoned bosses
  92: '0:20', // life bar above a fighter: x, y
  94: '0.3;2', // slow motion as a boss falls: factor, seconds
  108: '1:5', // seconds between a monster's attacks
  136: '60;60', // seconds between two hints to summon a boss…
  137: 5, // …and how long each stays
  100: '30;60', // seconds between two lines of the pet…
  101: 3, // …how long each stays…
  102: 2, // …and the least time between two taps

  // Fight power: factor × √(base attributes) × (1 + rates) + bonus
  4: '770', // factor
  5: '0', // bonus

  // Battles and their result windows
  6: '4', // first round that may be skipped
  162: '30001;40001', // levels that bring an offer of the first packs when they are reached
  121: 7, // days after role creation with an offer after a defeat…
  122: 3, // …and hours between two of them

  // Guide hint: up to this level, after this many seconds without a touch
  19: '33333;3',

  // Idle rewards
  155: 86400, // most seconds that count
  158: 3, // fast idles a day…
  159: '2:100;2:200;2:300', // …and their costs
  161: 5, // minutes in which the rates of a level are earned
  163: '480:1', // main task after which a privilege card is offered, and the card

  // Anvil
  20: '100;300', // speed-up crystal, seconds that one saves
  116: 50, // crystals for half an hour

  // Pets
  49: 3, // free refreshes a day that the summon shop shows (services.ts says how many there are)
  50: '5;100', // free slots, all slots
  51: '2:100;2:200;2:300;2:400;2:500;2:600;2:700;2:800;2:900;2:1000', // prices of the slots that are not free
  53: '160;220;280;340;400', // role levels of the five helpers
  54: 9, // what levels are paid with
  55: 100, // percent given back by a reset…
  56: 80, // …and by a release
  57: 40, // highest star with four passives…
  173: '10:50;20:60;30:70;40:80', // …and with five to eight: awakening rank (only a note), star
  58: '2:100', // price of a reset
  164: 4, // rerolling passives: least quality…
  165: 5, // …least star…
  166: '621:20', // …price…
  167: '622:20;622:40;622:100;622:160;622:220;622:280;622:340', // …and extra for one to seven locked passives
  171: 4, // awakening: least quality…
  172: 5, // …least star…
  170: '4:40;5:50', // …and the percent of it that an assisting pet passes on, by quality

  // Heroes
  77: Array.from({ length: 20 }, (_, i) => 110004 + i).join(';'), // shown in the summon window
  79: '10', // seconds until it turns
  107: '1.4', // scale of its pictures

  // Cards and talents
  98: '0;45;55', // role levels of the lineup's slots
  143: '1:神技;2:法球;3:被动;4:命令', // names of the kinds of talents
  10014: '1:40;2:60;3:80;4:120;5:200', // season points by quality for drawing pieces of a card or talent…
  10015: '1:100;2:160;3:320;4:600;5:1000', // …and for drawing a whole one

  // Partners' feast
  43: '3', // feasts a day
  44: '600', // seconds that one takes
  45: '80;1', // hero experience with one partner, and the share of it that each further one adds
  46: '20', // affection for each partner
  48: '10;5', // gifts with one partner, and how many each further one adds
  69: '1:1;21:1;23:40', // what opens the seats: role level, life card, team level

  // Territory
  30: '1;10', // workers at the start (only a note), and at most
  31: '108:30;108:300;108:600;108:900;108:1200;108:3000', // prices of the second worker and those after them
  32: '50:200;80:100;100:50;-1:1', // gathers in a day, and the workers' speed in percent up to there (-1: beyond)
  35: '9999', // refreshes of the carts a day…
  36: '1:0;1:500', // …and their prices
  124: 5, // gold mine points for a cart won in another's home
  148: '02c173;02c173;5a90ff;5a90ff;de53e7;de53e7;ff9000', // colours of the carts' levels
  169: '180', // most days left with which a card can be renewed, here and in the shop

  // Fishing
  59: '0;6;11;21', // levels of a fish that open its further attributes
  62: '13', // item that pays for the rod's levels…
  63: '14', // …and for the tank's
  68: '119:1', // price of new orders
  74: '1.8', // speed in automatic mode with the fishing card's speed-up
  93: '1.27;0.83;1.33;2', // seconds of the cast, and of the three ways to reel in a fish

  // Arena, mine, world boss, cross arena
  14: '5:1', // arena: price of a fight…
  21: '1:300', // …of other opponents…
  22: '2:100', // …and of a ticket
  15: '3', // most tickets that come back over time
  132: '2:50;2:100;2:200', // prices of more challenges in the mine on the same day
  133: 14400, // seconds of reward time in the mine each day
  134: 3600, // seconds of it that are added once the flag is unlocked
  82: '2:100', // price of an encouragement against the world boss
  86: '10;9;2;4', // items that its window shows as rewards
  10042: 5, // cross arena: most attacks that come back over time…
  10043: 7200, // …seconds until the next one…
  10045: 10, // …and crystals for other opponents

  // Guild, chat, mail
  70: '2:100', // price of founding a guild…
  71: '2:50', // …and of renaming it
  96: 2, // item that the bargain shop is paid with…
  97: '20', // …and the price below which its keeper complains in other words
  5001: '621:20;10:200;9:20000;22:1200', // guild war: what each fighter gets for their guild's victory…
  5002: '621:10;9:10000;22:600', // …for its defeat…
  5003: '622:1;10:20;9:4000', // …for an attack that they win…
  5004: '10:10;9:2000', // …and for one that they lose
  5007: 10, // fewest members of a guild that takes part…
  5014: 3, // …and attacks of each fighter
  104: 5, // seconds between two messages of a player
  105: 50, // messages that a channel keeps
  17: '50', // mails that a mailbox holds
  152: 30, // days that a mail stays unless its template says otherwise

  // Shop and welfare
  142: 30, // yuan paid in all that open the one-yuan offer
  10002: '30:302', // yuan paid in all that bring a new role an extra head frame, and the frame
  117: '20:5;2:500', // bonus for holding both the month card and the life card
  10001: '2:150', // free daily gift beside the battle pass's gift bags
  10004: '2:20', // price of a missed day in the battle pass's sign-in
  139: '300', // lucky dice: points for a move to any place
  112: 3, // turns of the prize wheel a day…
  113: '10001:10001:10001', // …and the packs that they draw from, one for each turn
  118: '2:10;4:50;1:5000', // gift for visiting the game circle…
  120: '2:50;4:100;100:10', // …for putting the game on the home screen…
  127: '2:10;4:50;9:20', // …and for sharing it with a group
  125: 5, // invited friends who bring a reward…
  126: '2:50', // …and the reward for each
  128: '星野冒险', // name of the official account
  149: 'txt_share_fail_01;txt_share_fail_02;txt_share_fail_03', // texts after a share that did not count

  // Pet seasons
  10005: '300', // seconds after which pets in front of a boss earn again
  10022: '100:3000', // spent soul stones that can be exchanged for points, and how many points
  10006: '28:300', // price of a quick expedition…
  10007: '3600', // …and the seconds of income that it brings
  10009: '2:0;2:50;2:100;2:200', // prices of new rates for the supplies…
  10010: '10', // …and how often a day
  10023: '27:20000', // price of a draw from the treasury…
  10024: '10', // …and draws until its animation can be skipped

  // Card and talent seasons
  10012: 7200, // seconds until a battle token or an attack ticket comes back
  10011: '30:10', // battle token, and how many come back over time at most…
  10016: '30:1', // …and the price of a fight
  10028: '37:10', // the same for the endless boss…
  10030: '37:1', // …and the price of a fight with it
  10013: '1:100;2:120;3:140;4:180;5:240', // hit points of a card by quality…
  10020: 0.02, // …share of them that each further level adds…
  10021: 0.05, // …and each further stage
  10017: '1:1', // damage, and the points for it
  10018: '2;4;9;10', // items shown as spoils of a fight
  10033: '1:100;2:120;3:160;4:200', // half a talent's attack at level 1, by quality…
  10035: '0.04', // …and the share of this half that each further level adds
  10036: '2;4;9;10', // items shown as prizes of a talent attack…
  10037: '20:2:20;35:4:40;30:9:200;15:10:10', // …and the prizes themselves: weight, item and count

  // Read at the start, though no feature asks for them
  65: 0,
  84: 0,
  131: 0,
  145: 0,
  156: 0,
  157: 0,
  160: 0,
  10019: 0,
};
