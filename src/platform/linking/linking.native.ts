import { Linking } from 'react-native';
import type { SystemLinks } from './types';

export const systemLinks: SystemLinks = {
  open: async (link) => {
    await Linking.openURL(link);
  },
  openSettings: () => Linking.openSettings(),
};
