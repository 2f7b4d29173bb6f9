import { Platform } from 'react-native';
import { systemLinks } from '../linking/linking';
import type { Wallet } from './types';

/** Apple Wallet takes passes only through its own native sheet, for which the app has no module yet. */
export const wallet: Wallet = {
  canAddPasses: Platform.OS === 'android',
  addFromLink: (saveLink) => systemLinks.open(saveLink).catch(console.error),
};
