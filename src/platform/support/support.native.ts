import { NativeModules, Platform } from 'react-native';
import { initialize, openMessagingView } from 'react-native-zendesk-messaging';
import type { Support } from './types';

/** Builds leave the chat out unless a setting asks for it, and its package fails when it is touched then. */
const isBuiltIn = () => Boolean(NativeModules.ZendeskMessaging);

export const support: Support = {
  start: ({ android, ios }) => {
    const channelKey = Platform.OS === 'ios' ? ios : android;
    if (channelKey && isBuiltIn()) initialize({ channelKey }).catch(console.error);
  },
  openMessaging: () => {
    if (isBuiltIn()) openMessagingView().catch(console.error);
    else console.warn('Customer support chat is not part of this build');
  },
};
