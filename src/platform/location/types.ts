export interface Coordinates {
  latitude: number;
  longitude: number;
}

export interface DeviceLocation {
  /** Fails when the device gives no position within ten seconds; a later one is ignored. */
  currentPosition(): Promise<Coordinates>;
  /** Upper-case ISO code of the country at a position just read; empty when unknown. */
  countryCode(position: Coordinates): Promise<string>;
}
