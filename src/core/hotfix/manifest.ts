import { hexToBytes, utf8ToBytes } from '@noble/hashes/utils.js';

/** The two files that describe a version of the game. Members that are not named here are ignored. */

export interface AssetEntry {
  /** Bytes; absent counts as 0. */
  size?: number;
  /** MD5 sum in lower-case hexadecimal. */
  md5: string;
}

export type Assets = Record<string, AssetEntry>;

/** The version of a version manifest: numbers joined by dots. */
export function parseVersion(text: string): string {
  const version = (JSON.parse(text) as { version?: unknown } | null)?.version;
  if (typeof version !== 'string' || !/^\d+(\.\d+)*$/.test(version)) {
    throw new Error(`Expected a member "version" like "1.7.0.6", but it is ${JSON.stringify(version)}`);
  }
  return version;
}

/** The files of a project manifest. One file with an unsafe name or without a sum makes the whole manifest useless. */
export function parseAssets(text: string): Assets {
  const assets = (JSON.parse(text) as { assets?: unknown } | null)?.assets;
  if (typeof assets !== 'object' || assets === null) throw new Error('Expected an object "assets"');
  for (const [path, entry] of Object.entries(assets as Record<string, Partial<AssetEntry> | null>)) {
    if (!isInside(path)) throw new Error(`"${path}" is no file name below the download directory`);
    if (typeof entry?.md5 !== 'string') throw new Error(`"${path}" has no MD5 sum`);
  }
  return assets as Assets;
}

/** A relative path that leads nowhere but down. */
function isInside(path: string): boolean {
  return !/[\\:\0]/.test(path) && path.split('/').every(part => part !== '' && part !== '.' && part !== '..');
}

/** Whether `version` is newer than `installed`. Only as many parts are compared as the installed version has. */
export function isNewer(version: string, installed: string): boolean {
  const parts = version.split('.').map(Number);
  for (const [i, own] of installed.split('.').map(Number).entries()) {
    const other = parts[i] ?? 0;
    if (own !== other) return own < other;
  }
  return false;
}

/**
 * What the owner of the content server signs: the version, then one line a file with its checksum, size and path,
 * in the order of the paths. The version keeps an old manifest from being passed off as a new one.
 */
export function signedText(version: string, assets: Assets): string {
  const paths = Object.keys(assets).sort();
  return [version, ...paths.map(path => `${assets[path]!.md5} ${assets[path]!.size ?? 0} ${path}`)].join('\n');
}

/** Checks the member `signature` of a project manifest: Ed25519 in hexadecimal. */
export async function isSigned(text: string, version: string, assets: Assets, publicKey: string): Promise<boolean> {
  const { signature } = JSON.parse(text) as { signature?: unknown };
  if (typeof signature !== 'string' || !/^[0-9a-f]{128}$/i.test(signature)) return false;
  const { ed25519 } = await import('@noble/curves/ed25519.js');
  return ed25519.verify(hexToBytes(signature), utf8ToBytes(signedText(version, assets)), hexToBytes(publicKey));
}
