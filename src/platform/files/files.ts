/*
 * Saves pictures and PDFs in the browser by fetching an address into a blob and clicking a link
 * made for it.
 */
import { readDataAddress } from './dataAddress';
import type { DeviceFiles } from './types';

async function download(address: string, fileName: string): Promise<void> {
  // Long "data:" addresses can't be downloaded in every browser; a blob can.
  const blob = await (await fetch(address)).blob();
  const link = document.createElement('a');
  link.href = URL.createObjectURL(blob);
  link.download = fileName;
  link.click();
  // The click only starts the download, so the blob's address has to outlive it for a while.
  setTimeout(() => URL.revokeObjectURL(link.href), 60_000);
}

export const files: DeviceFiles = {
  savePicture: (picture, album) =>
    download(picture, `${album} ${Date.now()}.${readDataAddress(picture)?.extension ?? 'jpg'}`),
  savePdf: (base64, fileName) => download(`data:application/pdf;base64,${base64}`, fileName),
};
