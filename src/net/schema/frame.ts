import { classOf, Writer } from './runtime';

/** Bytes before the body: length (2), message id (2), sequence number (4), reserved (2); all big-endian and signed. */
export const frameHeader = 10;

export interface Frame {
  id: number;
  /** The client's count of frames. What a server answers with depends on the server. */
  sequence: number;
  body: Uint8Array;
}

/** One message as it travels: one frame in one binary WebSocket message. No message makes an empty body. */
export function writeFrame(id: number, sequence: number, message?: object): Uint8Array {
  const writer = Writer.create();
  for (let i = 0; i < frameHeader; i++) writer.uint32(0);
  if (message) {
    const type = classOf(message);
    if (!type) throw new TypeError('Only messages of the schema can be sent, not plain records');
    type.encode(message, writer);
  }
  const bytes = writer.finish();
  const view = new DataView(bytes.buffer, bytes.byteOffset, bytes.byteLength);
  // The field holds only the low 16 bits of a long body. Receivers take the body's end from the message instead.
  view.setInt16(0, bytes.length - frameHeader);
  view.setInt16(2, id);
  view.setInt32(4, sequence);
  return bytes;
}

/** Takes a frame apart, or gives nothing when the bytes are too short to be one. */
export function readFrame(bytes: Uint8Array): Frame | undefined {
  if (bytes.length < frameHeader) return undefined;
  const view = new DataView(bytes.buffer, bytes.byteOffset, bytes.byteLength);
  return { id: view.getInt16(2), sequence: view.getInt32(4), body: bytes.subarray(frameHeader) };
}
