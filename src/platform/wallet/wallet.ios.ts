import { File, Paths } from 'expo-file-system';
import walletManager from 'react-native-wallet-manager';
import { writeFile } from '../files/writeFile';
import { passesIn } from './passesIn';
import type { Wallet } from './types';

export const wallet: Wallet = {
  takes: 'file',
  canAddPasses: () => walletManager.canAddPasses(),
  async addFile(file) {
    for (const [position, pass] of passesIn(file).entries()) {
      const address = writeFile(new File(Paths.cache, `boarding-pass-${position}.pkpass`), pass);
      // Ends when the traveller closes the wallet's page, and fails when the pass wasn't added.
      await walletManager.addPassFromUrl(address).catch(console.error);
    }
  },
  addFromLink: async () => undefined,
};
