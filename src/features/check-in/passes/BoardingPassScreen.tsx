import type { PageRoute } from '@/app/core/constants/pages';
import type { AnyNavigation } from '@/app/core/navigation';
import { PageScreen } from '@/app/pages/PageScreen';

/** The page of the traveller's boarding passes. */
export const BoardingPassScreen = (props: { navigation: AnyNavigation; route: PageRoute }) => (
  <PageScreen shouldWrapContentInScrollView={false} {...props} />
);
