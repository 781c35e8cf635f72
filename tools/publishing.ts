import { readFileSync } from 'node:fs';
import * as pack from '../src/core/PackDefine';
import { readServerList } from '../src/login/servers/serverEntries';

/** Addresses that a published game asks, by the lists of domains in the platforms' consoles. */
const asked = {
  request: [
    pack.G_PACK_SERVER_LISTURL,
    pack.G_PACK_NOTICE_URL,
    pack.G_PACK_SHARE_URL,
    pack.G_PACK_CDN_VERSION_URL,
    ...pack.G_PACK_ACCOUNT_URLS,
  ],
  // An app has its files with it, and a build for it does not name their address.
  download: [process.env['VITE_PACK_ASSETS_URL'] ?? '', pack.G_PACK_OFFICIAL_QR_URL].filter(Boolean),
};

/** Milliseconds for the server list. */
const PATIENCE = 5000;

/** Whether phones reach a host: it must have a name, and a public one. */
function isNamed(host: string): boolean {
  return /^[\w-]+(\.[\w-]+)+$/.test(host) && !/(^|\.)localhost$|^[\d.]+$/.test(host);
}

/** What players could not play with. */
export function addressProblems(): string[] {
  const settings = readFileSync('src/core/PackDefine.ts', 'utf8');
  const unknown = Object.keys(process.env).filter(name => /^VITE_PACK_/.test(name) && !settings.includes(`'${name}'`));
  const payment = pack.G_PACK_PAY_URL ? [pack.G_PACK_PAY_URL] : [];
  const wrong = [...new Set([...Object.values(asked).flat(), ...payment])].filter(address => {
    const url = URL.canParse(address) ? new URL(address) : null;
    return url?.protocol !== 'https:' || !isNamed(url.hostname);
  });
  return [
    ...unknown.map(name => `There is no setting ${name}`),
    ...(wrong.length ? [`Only https addresses with a domain name are allowed, not ${wrong.join(' ')}`] : []),
    ...(pack.G_PACK_CHANNEL === 'Develop' ? ['VITE_PACK_CHANNEL is not set: this is a build for development'] : []),
    ...(pack.G_PACK_GM ? ['VITE_PACK_GM shows players the debug button'] : []),
  ];
}

/** The hosts of all zones. */
async function zoneHosts(): Promise<string[]> {
  const signal = AbortSignal.timeout(PATIENCE);
  const response = await fetch(`${pack.G_PACK_SERVER_LISTURL}?openid=&`, { signal });
  return readServerList(await response.json(), '').map(({ Server }) => `${Server.Ip}:${Server.Port[0]}`);
}

/** What has to be entered in the platform's console before players can reach the servers. */
export async function domainsToEnter(): Promise<string> {
  const hosts = (addresses: string[]) => [...new Set(addresses.map(address => new URL(address).host))].join(' ');
  const zones = await zoneHosts().then(
    found => [...new Set(found)].map(host => (isNamed(host.split(':')[0]!) ? host : `${host} (needs a domain name!)`)),
    () => [`the host of every zone in the server list, which ${pack.G_PACK_SERVER_LISTURL} does not answer now`],
  );
  return [
    "Domains to enter in the platform's console:",
    `  request   ${hosts(asked.request)}`,
    `  socket    ${zones.join(' ')}`,
    `  download  ${hosts(asked.download)}`,
  ].join('\n');
}
