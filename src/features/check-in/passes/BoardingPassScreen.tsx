import type { ScreenProps } from '@/core/navigation/navigation';
import { PageScreen } from '@/frame/pages/PageScreen';

/** The page of the traveller's boarding passes. */
export const BoardingPassScreen = (props: ScreenProps) => (
  <PageScreen shouldWrapContentInScrollView={false} {...props} />
);
