export interface Permissions {
  requestLocation(): Promise<boolean>;
  /** Leave to save pictures and files where the traveller finds them. */
  requestStorage(): Promise<boolean>;
  /** Asks for leave to save pictures at the first start. Android is asked only when something is saved. */
  askForPhotosAhead(): Promise<void>;
}
