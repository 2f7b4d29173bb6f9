import { useScrollToTop } from '@react-navigation/native';
import { useRef } from 'react';
import type { ScrollView } from 'react-native';
import type { AnyNavigation } from '@/app/core/navigation';
import { MainPage } from '@/app/pages/MainPage';

interface Props {
  navigation: AnyNavigation;
  route: object;
}

/** Pressing its tab again leads back to the top. */
function ContentPage(props: Props & { pageName: string }) {
  const page = useRef<ScrollView>(null);
  useScrollToTop(page);
  return <MainPage refScrollView={page} {...props} />;
}

/** A screen that is one content page and nothing else. */
export const pageScreen = (pageName: string) => (props: Props) => (
  <ContentPage pageName={pageName} {...props} />
);
