import type { ScreenProps } from '@/app/core/navigation';
import { PageScreen } from '@/app/pages/PageScreen';

/** The page of the traveller's boarding passes. */
export const BoardingPassScreen = (props: ScreenProps) => (
  <PageScreen shouldWrapContentInScrollView={false} {...props} />
);
