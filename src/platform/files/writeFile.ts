import type { File } from 'expo-file-system';

/** The project is checked with the packages' browser typings, too, where a file can't be written. */
interface WritableFile {
  uri: string;
  write(content: string | Uint8Array, options?: { encoding: 'base64' }): void;
}

/** Writes bytes, or a Base64 text that stands for them, and answers the file's address. */
export function writeFile(file: File, content: string | Uint8Array): string {
  const writable = file as unknown as WritableFile;
  writable.write(content, typeof content === 'string' ? { encoding: 'base64' } : undefined);
  return writable.uri;
}
