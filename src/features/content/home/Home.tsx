import { type RouteProp, useScrollToTop } from '@react-navigation/native';
import { isEqual } from 'es-toolkit';
import { type RefObject, useEffect, useRef, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import type { AnyNavigation } from '@/core/navigation/navigation';
import type { PageModule } from '@/core/records/content';
import { translate } from '@/core/texts/translation';
import { Colors } from '@/core/theme/colors';
import { useWhileSeen } from '@/core/useWhileSeen';
import { PageSlots } from '@/frame/pages/PageSlots';
import { findModule } from '@/frame/registry';
import { keyboard } from '@/platform/keyboard/keyboard';
import { useAppDispatch, useAppSelector } from '@/state/hooks';
import { getPages } from '@/state/main/actions';
import { shownPayments } from '@/state/payment/records';
import { Background } from '@/ui/Background';
import { Notice } from '@/ui/Notice';
import { roomForKeyboard } from '@/ui/roomForKeyboard';
import { useHasOpened } from '@/ui/useHasOpened';
import { WhileLoading } from '@/ui/WhileLoading';
import { HomeHeader } from './HomeHeader';
import { openStoryCatalogue } from './openStoryCatalogue';
import { useGrowingList } from './useGrowingList';
import { useLaunchPopup } from './useLaunchPopup';
import { usePushMessages } from './usePushMessages';
import { useSignInGate } from './useSignInGate';

export interface HomeParams {
  /** The fare whose card was pressed, for the search form. */
  payload?: object;
  tabBarVisible?: boolean;
  /** The picker of airports, where an article leads to it. */
  subRouter?: string;
}

interface Props {
  /** Both are absent in the story catalogue. */
  navigation?: AnyNavigation;
  route?: RouteProp<Record<string, HomeParams | undefined>>;
}

const NO_MODULES: readonly PageModule[] = [];

/** Brings the search form into view that a pressed fare fills in: it stands further up. */
function useFormInView(list: RefObject<ScrollView | null>, fare: HomeParams['payload']): void {
  useEffect(() => {
    if (fare) list.current?.scrollTo({ y: 0 });
  }, [fare, list]);
}

/** Hides the tabs while the keyboard is open, which needs their room. */
function useTabsBesideKeyboard(navigation?: AnyNavigation): void {
  useEffect(() => {
    const showTabs = (tabBarVisible: boolean) => () => navigation?.setParams({ tabBarVisible });
    return keyboard.watch(showTabs(false), showTabs(true));
  }, [navigation]);
}

/**
 * What is still to be paid, at the top of the page, which scrolls there: whoever comes back from a booking had gone down to the
 * search. A screen reader tells only what is added in view, so the list waits for that. Its script loads only where it is needed.
 */
function WaitingPayments({
  navigation,
  list,
}: Pick<Props, 'navigation'> & { list: RefObject<ScrollView | null> }) {
  const count = useAppSelector((state) => shownPayments(state).length);
  const [seen, setSeen] = useState(0);
  useWhileSeen(() => {
    if (count > seen) list.current?.scrollTo({ y: 0, animated: false });
    setSeen(count);
  }, [count]);
  const Component = seen > 0 && findModule('WaitingPayments');
  return (
    <View aria-live="polite">
      {Component && (
        <WhileLoading>
          <Component key={seen} navigation={navigation} />
        </WhileLoading>
      )}
    </View>
  );
}

/** Stands in place of the home page when the airline's pages have come without it. */
function NoPage({ navigation }: Pick<Props, 'navigation'>) {
  const dispatch = useAppDispatch();
  return (
    <Background hasBar backgroundColor={Colors.defaultBackground}>
      <HomeHeader navigation={navigation} changeMode={openStoryCatalogue} />
      <Notice
        text={translate('load_data_fail')}
        action={translate('try')}
        onPress={() => dispatch(getPages())}
      />
    </Background>
  );
}

/** How many modules are drawn first: the banner and the search form, for which most people have come. */
const FIRST_IN_VIEW = 2;

/** The first screen: whatever the airline puts on its home page. */
export function Home({ navigation, route }: Props) {
  const page = useAppSelector(
    (state) => state.main.pages.find(({ pageCode }) => pageCode === 'Page_Home'),
    isEqual,
  );
  const { visible, scrolling } = useGrowingList(page?.showAllGroupPages ?? NO_MODULES);
  const list = useRef<ScrollView>(null);
  const hasOpened = useHasOpened();

  useScrollToTop(list);
  useSignInGate();
  useTabsBesideKeyboard(navigation);
  usePushMessages();
  useLaunchPopup();
  useFormInView(list, route?.params?.payload);

  if (!page) return <NoPage navigation={navigation} />;
  return (
    <Background hasBar backgroundColor={Colors.defaultBackground}>
      <HomeHeader navigation={navigation} changeMode={openStoryCatalogue} />
      <View role="main" style={styles.page}>
        <ScrollView
          ref={list}
          {...scrolling}
          {...roomForKeyboard}
          bounces={false}
          showsVerticalScrollIndicator={false}
        >
          <WaitingPayments navigation={navigation} list={list} />
          <PageSlots
            slots={hasOpened ? visible : visible.slice(0, FIRST_IN_VIEW)}
            navigation={navigation}
            route={route}
          />
        </ScrollView>
      </View>
    </Background>
  );
}

const styles = StyleSheet.create({ page: { flex: 1 } });
