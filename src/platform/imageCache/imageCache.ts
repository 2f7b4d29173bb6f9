import type { ImageCache } from './types';

export const imageCache: ImageCache = {
  prefetch: (address) => {
    new Image().src = address;
  },
  sizeOf: (address) =>
    new Promise((resolve, reject) => {
      const image = new Image();
      image.onload = () => resolve({ width: image.naturalWidth, height: image.naturalHeight });
      image.onerror = () => reject(new Error(`No picture at "${address}"`));
      image.src = address;
    }),
};
