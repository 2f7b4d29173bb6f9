import { unzipSync } from 'fflate';
import type { PassFile } from './types';

const bytesOf = (base64: string) => Uint8Array.from(atob(base64), (letter) => letter.charCodeAt(0));

/** The single passes of a file: the wallet's page takes one at a time. */
export function passesIn({ base64, contentType }: PassFile): Uint8Array[] {
  if (contentType === 'application/vnd.apple.pkpass') return [bytesOf(base64)];
  if (contentType !== 'application/vnd.apple.pkpasses') return [];
  const bundle = unzipSync(bytesOf(base64), { filter: ({ name }) => name.endsWith('.pkpass') });
  return Object.values(bundle);
}
