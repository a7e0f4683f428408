import type { IncomingMessage } from 'node:http';
import { AppError, ERRORS, isRecord } from 'core';

const MAX_BYTES = 20 * 1024 * 1024;

export async function readBytes(req: IncomingMessage) {
  const chunks: Buffer[] = [];
  let size = 0;
  // Read a request to its end even if it is too large. Otherwise the next request on this connection would fail.
  for await (const chunk of req) {
    size += chunk.length;
    if (size <= MAX_BYTES) chunks.push(chunk);
  }
  if (size > MAX_BYTES) throw new AppError(ERRORS.LIMIT_FILE_SIZE);
  return Buffer.concat(chunks);
}

export async function parseBody(bytes: Buffer, type = '') {
  try {
    if (type.startsWith('multipart/')) {
      const form = await new Response(new Uint8Array(bytes), { headers: { 'content-type': type } }).formData();
      const { file, ...body } = Object.fromEntries(form as unknown as Iterable<[string, unknown]>);
      return { body, file: file instanceof File ? file : undefined };
    }
    const body = bytes.length ? JSON.parse(bytes.toString()) : {};
    return { body: isRecord(body) ? body : {} };
  } catch {
    throw new AppError(ERRORS.WRONG_DATA);
  }
}
