export interface Permissions {
  requestLocation(): Promise<boolean>;
  /** Leave to save pictures and files where the traveller finds them. */
  requestStorage(): Promise<boolean>;
  requestPhotoLibrary(): Promise<void>;
}
