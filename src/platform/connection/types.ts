export interface Connection {
  /** Whether the device says for sure that it has no connection. One that it has says nothing about the way to the airline. */
  isOff: () => boolean;
  /** Acts whenever the connection may be back. Returns the function that ends it. */
  onBack: (act: () => void) => () => void;
}
