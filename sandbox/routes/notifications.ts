import { pushNotifications } from '../data/notifications';
import { data, done, type Router, refuse } from '../http';
import type { SandboxState } from '../state';

export function registerNotificationRoutes(router: Router, state: SandboxState): void {
  router.put('/mobile/userDevices', ({ body }) => {
    const { pnsUserId, email } = (body ?? {}) as { pnsUserId?: string; email?: string };
    if (!pnsUserId) return refuse(400, 'pnsUserId is missing.');
    state.devices.set(pnsUserId, email);
    return done();
  });

  router.get('/mobile/pushNotifications', (request) =>
    data(
      pushNotifications(request).map((notification) => ({
        ...notification,
        read: notification.read || state.readNotifications.has(notification.id),
      })),
    ),
  );

  router.put('/mobile/pushNotifications/:id/read', ({ params }) => {
    state.readNotifications.add(params.id ?? '');
    return done();
  });
}
