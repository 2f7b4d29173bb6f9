import { inflateSync } from 'node:zlib';
import jsQR from 'jsqr';
import { PNG } from 'pngjs';

/** What a scanner reads in a picture; nothing where there is no code. */
export function codeInPicture(png: Buffer): string | undefined {
  const { data, width, height } = PNG.sync.read(png);
  return jsQR(new Uint8ClampedArray(data), width, height)?.data;
}

const SCALE = 4;

/** Paints the filled squares of a page's drawing commands, "x y width height re", as a printer would. */
function codeOnPage(commands: string): string | undefined {
  const squares = [...commands.matchAll(/([\d.]+) ([\d.]+) ([\d.]+) ([\d.]+) re/g)].map((match) =>
    match.slice(1).map((number) => Math.round(Number(number) * SCALE)),
  );
  const [width, height] = [420 * SCALE, 595 * SCALE];
  const pixels = new Uint8ClampedArray(width * height * 4).fill(255);
  for (const [left = 0, top = 0, right = 0, bottom = 0] of squares) {
    for (let y = top; y < top + bottom; y++) {
      for (let x = left; x < left + right; x++) pixels.fill(0, (y * width + x) * 4, (y * width + x) * 4 + 3);
    }
  }
  return jsQR(pixels, width, height)?.data;
}

/** What a scanner reads on the printed pages of a PDF, page by page. */
export function codesInPdf(pdf: Buffer): string[] {
  const text = pdf.toString('latin1');
  return [...text.matchAll(/\/FlateDecode\s*>>\s*stream\r?\n/g)].flatMap(({ index, 0: start }) => {
    const begin = index + start.length;
    const content = pdf.subarray(begin, text.indexOf('endstream', begin));
    const commands = inflateSync(content).toString('latin1');
    return codeOnPage(commands) ?? [];
  });
}
