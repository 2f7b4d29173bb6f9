/** A signed pass, or several in one file, as the airline answers it. */
export interface PassFile {
  base64: string;
  contentType?: string;
}

export interface Wallet {
  /** What this device's wallet takes a boarding pass from. */
  takes: 'file' | 'link';
  /** Whether the wallet takes passes now; if not, no button is offered. */
  canAddPasses(): Promise<boolean>;
  /** Opens the wallet's page for each pass in turn. A kind of file that no wallet knows does nothing. */
  addFile(file: PassFile): Promise<void>;
  /** Opens the wallet's page for a pass. A link that nothing on the device can open does nothing. */
  addFromLink(saveLink: string): Promise<void>;
}
