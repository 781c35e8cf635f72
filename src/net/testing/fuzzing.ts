import { setFlagsFromString } from 'node:v8';
import { runInNewContext } from 'node:vm';
import { frameHeader } from '../schema';

/** A frame with any bytes as its body. */
export function rawFrame(id: number, body: ArrayLike<number>): Uint8Array {
  const bytes = new Uint8Array(frameHeader + body.length);
  new DataView(bytes.buffer).setInt16(2, id);
  bytes.set(body, frameHeader);
  return bytes;
}

/** Bytes of the heap that are in use after a garbage collection. */
export function heapInUse(): number {
  setFlagsFromString('--expose_gc');
  runInNewContext('gc')();
  return process.memoryUsage().heapUsed;
}
