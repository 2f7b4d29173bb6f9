import type { PageRoute } from '@/app/core/constants/pages';
import type { AnyNavigation } from '@/app/core/navigation';
import { PageScreen } from '@/app/pages/PageScreen';

interface Props {
  navigation: AnyNavigation;
  route: PageRoute;
}

/** The inbox. Its list scrolls by itself. */
export const NotificationScreen = (props: Props) => (
  <PageScreen shouldWrapContentInScrollView={false} {...props} />
);
