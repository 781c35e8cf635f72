import { cbc } from '@noble/ciphers/aes.js';
import { md5 } from '@noble/hashes/legacy.js';
import { concatBytes, utf8ToBytes } from '@noble/hashes/utils.js';
import { base64 } from '@scure/base';

/**
 * Texts encrypted with a passphrase, as `openssl enc -aes-256-cbc -md md5 -a -A` writes and reads them:
 * "Salted__", 8 bytes of salt and the ciphertext, in Base64.
 */

const mark = utf8ToBytes('Salted__');
const saltLength = 8;

/** Key and start vector: MD5 over the previous sum, the passphrase and the salt, until there are enough bytes. */
function derive(passphrase: string, salt: Uint8Array): { key: Uint8Array; iv: Uint8Array } {
  const secret = concatBytes(utf8ToBytes(passphrase), salt);
  const first = md5(secret);
  const second = md5(concatBytes(first, secret));
  return { key: concatBytes(first, second), iv: md5(concatBytes(second, secret)) };
}

/** The salt must be 8 random bytes, new for every text. */
export function encryptText(text: string, passphrase: string, salt: Uint8Array): string {
  const { key, iv } = derive(passphrase, salt);
  return base64.encode(concatBytes(mark, salt, cbc(key, iv).encrypt(utf8ToBytes(text))));
}

/** Fails when the text is damaged or was encrypted with another passphrase. */
export function decryptText(encrypted: string, passphrase: string): string {
  const bytes = base64.decode(encrypted);
  const start = mark.length + saltLength;
  if (bytes.length <= start || !mark.every((byte, i) => bytes[i] === byte)) {
    throw new Error('Expected a text that begins with "Salted__" in Base64');
  }
  const { key, iv } = derive(passphrase, bytes.subarray(mark.length, start));
  return new TextDecoder('utf-8', { fatal: true }).decode(cbc(key, iv).decrypt(bytes.subarray(start)));
}
