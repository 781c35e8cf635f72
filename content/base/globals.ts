/** The numbered constants of the game rules. Lists and records are texts: "id:count" pairs joined by ";". */
export const globals: Record<number, number | string> = {
  // Idle fight
  1: '1.6', // attack speed gained by the automatic mode
  2: '10', // seconds until the hero's special idle animation…
  23: '2;6', // …and its loops: spread, least
  3: '6:10', // fewest and most coins that fly from a breakdown
  66: 1000, // experience for one key of the summoned bosses
  92: '0:20', // life bar above a fighter: x, y
  94: '0.3;2', // slow motion after a kill: factor, seconds
  108: '1:5', // seconds between a monster's attacks
  136: '60;60', // seconds between two hints to summon a boss…
  137: 5, // …and how long each stays
  151: '1.5', // speed without the automatic mode
  100: '30;60', // seconds between two lines of the pet…
  101: 3, // …how long each stays…
  102: 2, // …and the least time between two taps

  // Fight power: 770 × √(base attributes) × (1 + rates)
  4: '770',
  5: '0',

  // Battles and their result windows
  6: '4', // first round that may be skipped
  162: '30001;40001', // levels whose reach offers the first packs
  121: 7, // days after role creation with an offer after a defeat…
  122: 3, // …and hours between two of them

  // Guide hint: up to this level, after so many seconds without a touch
  19: '33333;3',

  // Idle rewards
  155: 86400, // most seconds that count
  158: 3, // fast idles a day…
  159: '2:100;2:200;2:300', // …and their costs
  161: 5, // minutes for which the rates are shown
  163: '480:1', // main task whose end opens a privilege card

  // Anvil
  20: '100;300', // speed-up crystal, seconds that one saves
  116: 50, // crystals for half an hour

  // Pets
  49: 3, // free refreshes of the summon shop
  50: '5;100', // free slots, all slots
  51: '2:100;2:200;2:300;2:400;2:500;2:600;2:700;2:800;2:900;2:1000',
  53: '160;220;280;340;400', // role levels of the five helpers
  54: 9, // what levels are paid with
  55: 100, // percent given back by a reset…
  56: 80, // …and by a release
  57: 40, // highest star with four passives…
  173: '10:50;20:60;30:70;40:80', // …and with more of them
  58: '2:100', // a reset
  164: 4, // rerolling passives: least quality, star, price, and price by locked passives
  165: 5,
  166: '621:20',
  167: '622:20;622:40;622:100;622:160;622:220;622:280;622:340',
  171: 4, // awakening: least quality, star, share of the attributes by quality
  172: 5,
  170: '4:40;5:50',

  // Heroes
  77: Array.from({ length: 20 }, (_, i) => 110004 + i).join(';'), // shown in the summon window
  79: '10', // seconds until it turns
  107: '1.4',

  // Cards and talents
  98: '0;45;55', // role levels of the lineup's slots
  143: '1:神技;2:法球;3:被动;4:命令',
  10014: '1:40;2:60;3:80;4:120;5:200', // season points for a drawn card by quality: single draws…
  10015: '1:100;2:160;3:320;4:600;5:1000', // …and draws in a row

  // Partners' feast: extra tickets, seconds, and rewards with their growth
  43: '3',
  44: '600',
  45: '80;1',
  46: '20',
  48: '10;5',
  69: '1:1;21:1;23:40', // what opens the seats: role level, life card, team level

  // Territory
  30: '1;10', // workers
  31: '108:30;108:300;108:600;108:900;108:1200;108:3000',
  32: '50:200;80:100;100:50;-1:1', // gathers made and the speed in percent that is left
  35: '9999',
  36: '1:0;1:500',
  124: 5,
  148: '02c173;02c173;5a90ff;5a90ff;de53e7;de53e7;ff9000',
  169: '180',

  // Fishing
  59: '0;6;11;21', // levels that open the attribute lines of a fish
  62: '13',
  63: '14',
  68: '119:1',
  74: '1.8',
  93: '1.27;0.83;1.33;2',

  // Arena, mine, world boss, tower
  14: '5:1',
  15: '3',
  21: '1:300',
  22: '2:100',
  132: '2:50;2:100;2:200',
  133: 14400, // seconds of reward time in the mine each day
  134: 3600, // seconds of it that are added once the flag is unlocked
  82: '2:100',
  86: '10;9;2;4',
  10042: 5,
  10043: 7200,
  10045: 10,

  // Guild, chat, mail
  70: '2:100',
  71: '2:50',
  96: 2,
  97: '20',
  104: 5,
  105: 50,
  17: '50',
  152: 30,
  5001: '621:20;10:200;9:20000;22:1200',
  5002: '621:10;9:10000;22:600',
  5003: '622:1;10:20;9:4000',
  5004: '10:10;9:2000',
  5007: 10,
  5014: 3,

  // Shop and welfare
  112: 3,
  113: '10001:10001:10001',
  117: '20:5;2:500',
  118: '2:10;4:50;1:5000',
  120: '2:50;4:100;100:10',
  125: 5,
  126: '2:50',
  127: '2:10;4:50;9:20',
  128: '星野冒险',
  139: '300',
  142: 30,
  149: 'txt_share_fail_01;txt_share_fail_02;txt_share_fail_03',
  10001: '2:150',
  10002: '30:302',
  10004: '2:20',

  // Seasons
  10005: '300',
  10006: '28:300',
  10007: '3600',
  10009: '2:0;2:50;2:100;2:200',
  10010: '10',
  10011: '30:10',
  10012: 7200, // seconds until a battle token or an attack ticket comes back
  10013: '1:100;2:120;3:140;4:180;5:240',
  10016: '30:1',
  10017: '1:1',
  10018: '2;4;9;10',
  10020: 0.02,
  10021: 0.05,
  10022: '100:3000',
  10023: '27:20000',
  10024: '10',
  10028: '37:10',
  10030: '37:1',
  10033: '1:100;2:120;3:160;4:200',
  10035: '0.04',
  10036: '2;4;9;10',
  10037: '20:2:20;35:4:40;30:9:200;15:10:10', // prizes of a talent attack: weight, item and count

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
