import { pushNotifications } from '../data/notifications';
import { type Answer, data, done, fieldsOf, type Router, refuse, type SandboxRequest, whole } from '../http';
import type { SandboxState } from '../state';

const MESSAGES_ON_A_PAGE = 15;

export function registerNotificationRoutes(router: Router, state: SandboxState): void {
  const register = (device: string | undefined, email?: string): Answer => {
    if (!device) return refuse(400, 'Which device is meant?');
    state.devices.set(device, email);
    return done();
  };
  const inbox = (request: SandboxRequest) =>
    pushNotifications(request).map((notification) => ({
      ...notification,
      read: notification.read || state.readNotifications.has(notification.id),
    }));
  const markAsRead = ({ params }: SandboxRequest) => {
    state.readNotifications.add(params.id ?? '');
  };

  router.put('/mobile/userDevices', (request) => {
    const { pnsUserId, email } = fieldsOf(request);
    return register(pnsUserId, email);
  });
  router.get('/mobile/pushNotifications', (request) => data(inbox(request)));
  router.put('/mobile/pushNotifications/:id/read', markAsRead);

  // The older backend
  router.post('/api/notification/device', (request) => {
    const { playerId, email } = fieldsOf(request);
    return register(playerId, email);
  });
  router.post('/api/notification/device/deleteByPlayerId', (request) => register(fieldsOf(request).playerId));
  router.get('/api/notification/seen/:id', markAsRead);
  router.post('/api/notification/:playerId', (request) => {
    const { page = 1, limit = MESSAGES_ON_A_PAGE } = fieldsOf<Record<string, number>>(request);
    const messages = inbox(request);
    return whole({
      data: {
        notifications: messages.slice((page - 1) * limit, page * limit).map(olderNotificationRecord),
        totalNotSeen: messages.filter(({ read }) => !read).length,
      },
      info: { totalRecord: messages.length },
    });
  });
}

function olderNotificationRecord({
  id,
  createdAt,
  read,
  bigPictureUrl,
  localizedInfo,
}: ReturnType<typeof pushNotifications>[number]) {
  return {
    notificationId: id,
    createdAt,
    status: read ? 1 : 0,
    contentMessages: localizedInfo.map((info) => ({
      languageCode: info.languageCode,
      title: info.title,
      content: info.message,
      contentHTML: info.htmlContent,
      thumbnail: bigPictureUrl,
      url: { type: info.actionLinkType === 'in_app_route' ? 0 : 1, link: info.actionLink },
    })),
  };
}
