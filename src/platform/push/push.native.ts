import { Platform } from 'react-native';
import { type InAppMessageClickEvent, type NotificationClickEvent, OneSignal } from 'react-native-onesignal';
import type { PushHandlers, PushNotifications } from './types';

/** Names that the in-app messages in the service's console use. */
const INVITATION_TRIGGER = 'prompt_push_notification';
const INVITATION_ACCEPTED = 'push_permission_prompt';

/** Older Android versions let every app notify without asking. */
const systemAsks = () => Platform.OS === 'ios' || Number(Platform.Version) >= 33;

/** The service's library fails when it is used before its start, and a build without an id never starts it. */
let started = false;
let handlers: PushHandlers | undefined;

function listen(): void {
  OneSignal.Notifications.addEventListener('click', ({ notification }: NotificationClickEvent) => {
    handlers?.onOpened({ ...notification.additionalData });
  });
  OneSignal.InAppMessages.addEventListener('click', ({ result }: InAppMessageClickEvent) => {
    if (result.actionId === INVITATION_ACCEPTED) handlers?.onInvitationAccepted();
  });
}

export const push: PushNotifications = {
  start(appId, onDeviceId) {
    if (!appId) return;
    OneSignal.initialize(appId);
    started = true;
    const { pushSubscription } = OneSignal.User;
    const tell = (id: string | null | undefined) => {
      if (id) onDeviceId(id);
    };
    pushSubscription.addEventListener('change', ({ current }) => tell(current.id));
    pushSubscription.getIdAsync().then(tell, console.error);
  },
  handle(next) {
    const first = !handlers;
    handlers = next;
    // Listening starts with the first handlers: the service keeps the tap that launched the app until then.
    if (started && first) listen();
  },
  async inviteToSubscribe() {
    if (!started || !systemAsks()) return;
    const subscribed = await OneSignal.User.pushSubscription.getOptedInAsync();
    if (!subscribed) OneSignal.InAppMessages.addTrigger(INVITATION_TRIGGER, 'true');
  },
  async requestPermission() {
    if (!started) return 'blocked';
    const firstTime = await OneSignal.Notifications.canRequestPermission();
    if (await OneSignal.Notifications.requestPermission(false)) return 'granted';
    return firstTime ? 'refused' : 'blocked';
  },
  sendTags: (tags) => {
    if (started) OneSignal.User.addTags(tags);
  },
};
