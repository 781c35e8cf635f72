import { buildMiniGame, startPackageSize } from './miniGame';

const FOLDER = 'out/bench/package';

/** The start package of a mini-game as it is published: with the bundles on a server. */
export default async function bench() {
  process.env['VITE_PACK_ASSETS_URL'] ??= 'https://assets.example/bundles/';
  await buildMiniGame('wechat', FOLDER);
  return [{ name: 'start_package_kilobytes', value: startPackageSize(FOLDER), unit: 'KB, mini-game', limit: 4096 }];
}
