/*
 * Draws a QR code pixel by pixel into a PNG held in memory, so a page can embed it without a
 * second request.
 */
import { PNG } from 'pngjs';
import { toQR } from 'toqr';

const pixelsPerModule = 6;
const quietModules = 4;

/** A QR code as the data address of a picture. */
export function qrPicture(text: string): string {
  const modules = toQR(text);
  const side = Math.sqrt(modules.length);
  const size = (side + 2 * quietModules) * pixelsPerModule;
  const picture = new PNG({ width: size, height: size, colorType: 0 });
  // Pixels 0 to 23 fall in modules -4 to -1, the white margin; pixel 24 starts module 0.
  const moduleAt = (pixel: number) => Math.floor(pixel / pixelsPerModule) - quietModules;
  for (let y = 0; y < size; y += 1) {
    for (let x = 0; x < size; x += 1) {
      const [column, row] = [moduleAt(x), moduleAt(y)];
      const isInside = column >= 0 && row >= 0 && column < side && row < side;
      const shade = isInside && modules[row * side + column] ? 0 : 255;
      // The buffer holds four bytes per pixel, though the PNG is written in greyscale.
      picture.data.set([shade, shade, shade, 255], (y * size + x) * 4);
    }
  }
  return `data:image/png;base64,${PNG.sync.write(picture).toString('base64')}`;
}
