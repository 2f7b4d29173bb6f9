import { Linking } from 'react-native';
import type { SystemLinks } from './types';

export const systemLinks: SystemLinks = {
  canOpen: (link) => Linking.canOpenURL(link),
  open: async (link) => {
    await Linking.openURL(link);
  },
  openSettings: () => Linking.openSettings(),
};
