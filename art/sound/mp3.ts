import { Mp3Encoder } from '@breezystack/lamejs';
import { RATE, type Wave } from './synth';

const BLOCK = 1152;
/** Silence that the encoder puts before the sound. */
const DELAY = 1105;

/**
 * Encodes one channel. The first frame tells how much silence the encoder added at both ends, so that players which
 * read it (all browsers do) repeat loops without a gap.
 */
export function toMp3(wave: Wave, kilobits: number): Uint8Array {
  const encoder = new Mp3Encoder(1, RATE, kilobits);
  const samples = Int16Array.from(wave, value => Math.max(-1, Math.min(1, value)) * 32767);
  const parts: Uint8Array[] = [];
  for (let i = 0; i < samples.length; i += BLOCK)
    parts.push(new Uint8Array(encoder.encodeBuffer(samples.subarray(i, i + BLOCK))));
  parts.push(new Uint8Array(encoder.flush()));
  const sound = Buffer.concat(parts);
  const frameLength = Math.floor((144 * kilobits * 1000) / RATE);
  const frames = Math.round(sound.length / ((144 * kilobits * 1000) / RATE));
  const padding = Math.max(0, frames * BLOCK - wave.length - DELAY);
  const info = Buffer.alloc(frameLength);
  sound.copy(info, 0, 0, 4);
  // The padding bit would make this frame longer than it is.
  info[2]! &= ~2;
  const tag = 4 + 17;
  info.write('Info', tag, 'latin1');
  info.writeUInt32BE(3, tag + 4);
  info.writeUInt32BE(frames, tag + 8);
  info.writeUInt32BE(sound.length + frameLength, tag + 12);
  const lame = tag + 16;
  info.write('LAME3.100', lame, 'latin1');
  info.writeUIntBE((DELAY - 529) * 4096 + Math.min(4095, padding + 529), lame + 21, 3);
  return Buffer.concat([info, sound]);
}
