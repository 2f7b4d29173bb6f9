import type { ScreenProps } from '@/core/navigation/navigation';
import { PageScreen } from '@/frame/pages/PageScreen';

/** The inbox. Its list scrolls by itself. */
export const NotificationScreen = (props: ScreenProps) => (
  <PageScreen shouldWrapContentInScrollView={false} {...props} />
);
