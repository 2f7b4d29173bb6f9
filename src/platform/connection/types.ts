export interface Connection {
  /** Whether the device says for sure that it has none. That it has one says nothing about the way to the airline. */
  isOff: () => boolean;
}
