import type { PageRoute } from '@/app/core/constants/pages';
import type { AnyNavigation } from '@/app/core/navigation';
import { PageScreen } from '@/app/pages/PageScreen';
import { OwnPage } from '@/features/common/OwnPage';

/** The page of the traveller's boarding passes. */
export const BoardingPassScreen = (props: { navigation: AnyNavigation; route: PageRoute }) => (
  <OwnPage>
    <PageScreen shouldWrapContentInScrollView={false} {...props} />
  </OwnPage>
);
