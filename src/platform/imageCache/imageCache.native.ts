import { Image } from 'expo-image';
import type { ImageCache } from './types';

export const imageCache: ImageCache = {
  prefetch: (address) => {
    Image.prefetch(address).catch(() => undefined);
  },
  sizeOf: async (address) => {
    const image = await Image.loadAsync(address);
    const { width, height } = image;
    image.release();
    return { width, height };
  },
};
