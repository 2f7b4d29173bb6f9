/** Saving where the traveller finds it again. Both fail when nothing was saved. */
export interface DeviceFiles {
  /** `picture` is the address of a captured picture or a "data:" address. */
  savePicture(picture: string, album: string): Promise<void>;
  /** `note` stands where the system tells of a new file. */
  savePdf(base64: string, fileName: string, note: string): Promise<void>;
}
