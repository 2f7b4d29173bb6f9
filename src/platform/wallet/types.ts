export interface Wallet {
  /** Whether this device's wallet can take a boarding pass; without it no button is offered. */
  canAddPasses: boolean;
  /** Opens the wallet's page for a pass. A link that nothing on the device can open does nothing. */
  addFromLink(saveLink: string): Promise<void>;
}
