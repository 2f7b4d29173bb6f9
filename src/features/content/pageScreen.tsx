import type { AnyNavigation } from '@/app/core/navigation';
import { MainPage } from '@/app/pages/MainPage';

interface Props {
  navigation: AnyNavigation;
  route: object;
}

/** A screen that is one content page and nothing else. */
export const pageScreen = (pageName: string) => (props: Props) => <MainPage pageName={pageName} {...props} />;
