import type { AnyNavigation } from '@/app/core/navigation';
import { PageScreen } from '@/app/pages/PageScreen';

interface Props {
  navigation: AnyNavigation;
  route: object;
}

/** The inbox. Its list scrolls by itself. */
export const NotificationScreen = (props: Props) => (
  <PageScreen pageName="NotificationPage" shouldWrapContentInScrollView={false} {...props} />
);
