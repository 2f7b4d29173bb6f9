import { unzipSync } from 'fflate';
import { fromBase64 } from '../base64';
import type { PassFile } from './types';

/** The single passes of a file: the wallet's page takes one at a time. */
export function passesIn({ base64, contentType }: PassFile): Uint8Array[] {
  if (contentType === 'application/vnd.apple.pkpass') return [fromBase64(base64)];
  if (contentType !== 'application/vnd.apple.pkpasses') return [];
  const bundle = unzipSync(fromBase64(base64), { filter: ({ name }) => name.endsWith('.pkpass') });
  return Object.values(bundle);
}
