import { Platform } from 'react-native';
import { initialize, openMessagingView } from 'react-native-zendesk-messaging';
import type { Support } from './types';

export const support: Support = {
  start: ({ android, ios }) => {
    const channelKey = Platform.OS === 'ios' ? ios : android;
    if (channelKey) initialize({ channelKey }).catch(console.error);
  },
  openMessaging: () => {
    openMessagingView().catch(console.error);
  },
};
