import type { ImageSourcePropType } from 'react-native';

const pictures = require.context('./images', false, /\.png$/);

/** Flag by lower-case two-letter country code, as the pictures are named. */
export const flags: Record<string, ImageSourcePropType | undefined> = Object.fromEntries(
  pictures.keys().map((path) => [path.slice('./'.length, -'.png'.length), pictures(path)]),
);
