import type { AnyNavigation } from '@/app/core/navigation';
import { PageScreen } from '@/app/pages/PageScreen';

/** The page of the traveller's boarding passes. */
export const BoardingPassScreen = (props: { navigation: AnyNavigation; route: object }) => (
  <PageScreen pageName="BoardingPass" shouldWrapContentInScrollView={false} {...props} />
);
