import { bytesToHex } from '@noble/hashes/utils.js';
import { host } from '../engine';
import { G_PACK_STORE_KEY } from './PackDefine';
import { decryptText, encryptText } from './passphraseCipher';

/** The key that a build without a passphrase makes on each device. */
const deviceKey = 'idle-client-key';

/** Encrypts what the device is to keep. */
export function seal(text: string): string {
  return encryptText(text, passphrase(), host().randomBytes(8));
}

/** Fails when the text is damaged or comes from another device or build. */
export function unseal(sealed: string): string {
  return decryptText(sealed, passphrase());
}

function passphrase(): string {
  if (G_PACK_STORE_KEY) return G_PACK_STORE_KEY;
  const { storage } = host();
  let key = storage.get(deviceKey);
  if (!key) {
    key = bytesToHex(host().randomBytes(16));
    storage.set(deviceKey, key);
  }
  return key;
}
