import type { ScreenProps } from '@/app/core/navigation';
import { PageScreen } from '@/app/pages/PageScreen';

/** The inbox. Its list scrolls by itself. */
export const NotificationScreen = (props: ScreenProps) => (
  <PageScreen shouldWrapContentInScrollView={false} {...props} />
);
