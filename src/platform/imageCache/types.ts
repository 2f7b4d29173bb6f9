export interface ImageSize {
  width: number;
  height: number;
}

export interface ImageCache {
  /** Loads a picture ahead, so that it shows at once when it is needed. */
  prefetch(address: string): void;
  /** Natural size of a remote picture; fails when it can't be loaded. */
  sizeOf(address: string): Promise<ImageSize>;
}
