// `npm run play -- [OPTION…] STEP…`: plays the built game in a headless Chromium against a server of its own,
// and takes pictures into `out/play`. `npm run play` alone lists the options and steps.
import { rmSync } from 'node:fs';
import { createServer } from 'node:http';
import { text } from 'node:stream/consumers';
import { readOptions } from '../server/options';
import type { FunctionName } from '../server/testing/prepareRole';
import { buildAssets } from './assets';
import { endWithoutChromium } from './chromium';
import { isFree } from './ports';

const HELP = `npm run play -- --level 30 --unlock all "tap UI_Main/mailBtn" "shot mail"

  --level N  --unlock all|mail,pets  --items spar:500,110:2  --command "setmtask 80"   how far the role is
  --new            a new account instead, which meets the opening drama
  --host wechat    a stand-in platform; more of the address may follow: "wechat&pay=failed"
  --size 750x1334  the screen; 320x568x2 has two pixels for each of its points, as phones do
  --port N         stays open for more steps: curl -s localhost:N -d 'tap =领取; shot'; ends when idle
  --second         a second player, as far as the first, who takes steps at localhost:N/second

Steps, each an argument or joined by ";". A path is like UI_Mail/item_mail[1]/btn_open or UI_Mail/=一键领取.
  tap PATH | tap X Y       waits until a finger can reach it; X and Y count from the top left of a picture
  drag X Y X Y             type TEXT            press BUTTON (of a dialog over the game)
  see PATH [SECONDS]       waits until it shows
  wait SECONDS
  skip SECONDS             puts the server's clock forward; the client follows at its next heartbeat
  shot [NAME]              film NAME [FRAMES] [MILLISECONDS] (frames side by side)
  look                     the open pages, their texts, what can be tapped and where the guide's finger points
  bag                      what the player has gained and spent since the last look
  command WORDS            of the debug window
  control NAME [JSON…]     of the server; $role is the role's id: control grant [$role,[{"key":2,"value":9}]]
  reload
  quit                     ends a session that stayed open`;

/** Milliseconds without a step after which a game that stayed open ends. */
const IDLE_LIMIT = 8 * 60_000;

const { values, positionals } = readOptions(
  HELP,
  {
    level: { type: 'string' },
    unlock: { type: 'string' },
    items: { type: 'string' },
    command: { type: 'string', multiple: true },
    new: { type: 'boolean' },
    host: { type: 'string' },
    size: { type: 'string', default: '750x1334' },
    port: { type: 'string' },
    second: { type: 'boolean' },
  },
  'any',
);
const [width = 0, height = 0, density = 1] = values.size.split('x').map(Number);
const port = Number(values.port ?? 0);
const sound = width > 0 && height > 0 && density > 0 && port >= 0 && port < 65536;
if (!sound || (!positionals.length && !port)) {
  console.log(HELP);
  process.exit(sound ? 0 : 1);
}
if (!(await isFree(port))) {
  console.error(`Port ${port} is taken: does a game still wait for steps there? "quit" ends it.`);
  process.exit(1);
}

endWithoutChromium();
await buildAssets();
// Only now: the message schema may have just been built.
const { openBuiltGame } = await import('./browser/builtGame');
const { Driver } = await import('./browser/Driver');

const folder = `out/play-site-${process.pid}`;
const built = await openBuiltGame(folder);
async function quit(code: number): Promise<never> {
  await built.close();
  rmSync(folder, { recursive: true, force: true });
  process.exit(code);
}
process.on('SIGTERM', () => void quit(0));

const driver = await Driver.open(built, { width, height, density }, values.host);
const setup = {
  level: values.level ? Number(values.level) : undefined,
  unlocked: values.unlock === 'all' ? ('all' as const) : (values.unlock?.split(',') as FunctionName[]),
  items: Object.fromEntries(
    values.items?.split(',').map(pair => [pair.split(':')[0]!, Number(pair.split(':')[1])]) ?? [],
  ),
  commands: values.command,
};
const arrival = await driver.report(() => driver.signIn(values.new ? undefined : setup));
const first = arrival.ok ? await driver.run(positionals.join(';')) : arrival;
console.log([...new Set([arrival.log, first.log])].filter(Boolean).join('\n'));
if (!port) await quit(first.ok && arrival.ok ? 0 : 1);

const second = values.second ? await Driver.open(built, { width, height }) : undefined;
if (second) console.log((await second.report(() => second.signIn(values.new ? undefined : setup, 'second'))).log);

const idle = setTimeout(() => void quit(0), IDLE_LIMIT);
createServer(async (request, response) => {
  // Steps come from a shell, never from a web page.
  if (request.headers.origin) return void response.writeHead(403).end();
  idle.refresh();
  const [steps = '', ends] = (await text(request)).split(/(?:^|[;\n])\s*(quit)\s*;?\s*$/);
  const player = (request.url === '/second' && second) || driver;
  response.end(`${(await player.run(steps)).log}\n`, () => ends && void quit(0));
}).listen(port, '127.0.0.1', () => console.log(`Waiting for steps at localhost:${port}`));
