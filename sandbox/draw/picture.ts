export interface Picture {
  name: string;
  width: number;
  height: number;
  draw: (width: number, height: number) => string;
}

/** Makes a list of pictures that have the same size. */
export const pictures = (width: number, height: number, scenes: Record<string, Picture['draw']>): Picture[] =>
  Object.entries(scenes).map(([name, draw]) => ({ name, width, height, draw }));
