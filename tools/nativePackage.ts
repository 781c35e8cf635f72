import { createHash } from 'node:crypto';
import { readFileSync, writeFileSync } from 'node:fs';
import { ed25519 } from '@noble/curves/ed25519.js';
import { bytesToHex, hexToBytes, utf8ToBytes } from '@noble/hashes/utils.js';
import { type Assets, signedText } from '../src/core/hotfix/manifest';
import { filesBelow } from './files';

const VERSION = 'version.manifest';
const PROJECT = 'project.manifest';

/** The key by which installed games know updates of the owner of the secret. */
export function updateKey(secret: string): string {
  if (!/^[0-9a-f]{64}$/i.test(secret)) throw new Error('UPDATE_SECRET_KEY must be 64 hexadecimal digits');
  return bytesToHex(ed25519.getPublicKey(hexToBytes(secret)));
}

/** Puts the manifests that the hot update reads beside the files that they tell of. The secret signs them. */
export function writeManifests(folder: string, version: string, secret = ''): void {
  const assets: Assets = {};
  for (const file of filesBelow(folder)) {
    const path = file.slice(folder.length + 1);
    if (path === VERSION || path === PROJECT) continue;
    const data = readFileSync(file);
    assets[path] = { size: data.length, md5: createHash('md5').update(data).digest('hex') };
  }
  const text = utf8ToBytes(signedText(version, assets));
  const signature = secret ? { signature: bytesToHex(ed25519.sign(text, hexToBytes(secret))) } : {};
  writeFileSync(`${folder}/${PROJECT}`, JSON.stringify({ assets, ...signature }));
  writeFileSync(`${folder}/${VERSION}`, JSON.stringify({ version }));
}
