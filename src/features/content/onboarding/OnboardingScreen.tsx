/*
 * Shows the onboarding page as a dialog card: the first slot stays at the top, the others scroll
 * below it, and the buttons stand fixed underneath. The slots come from the page that usePage
 * finds, and those for the buttons are sorted out by their code. Without a page the card still
 * shows a notice and the built-in buttons. Once there is a page, a flag in the store records that
 * onboarding is shown.
 */
import { partition } from 'es-toolkit';
import { ScrollView, StyleSheet, View } from 'react-native';
import type { AnyNavigation } from '@/core/navigation/navigation';
import { translate } from '@/core/texts/translation';
import { Colors } from '@/core/theme/colors';
import { percentOfHeight, percentOfWidth, screen } from '@/core/theme/screen';
import { useWhileSeen } from '@/core/useWhileSeen';
import { PageSlots } from '@/frame/pages/PageSlots';
import { usePage } from '@/frame/pages/usePage';
import { useAppDispatch } from '@/state/hooks';
import { setShowOnboarding } from '@/state/system/actions';
import { NotFound } from '@/ui/NotFound';
import { NetworkImage } from '@/ui/pictures/NetworkImage';
import { OnboardingAction } from './OnboardingModules';

/**
 * Compared with each slot's moduleTitleCode. A slot with another code would scroll with the rest,
 * and the built-in buttons would appear as well.
 */
const ACTION = 'OnboardingAction';

/** A card that welcomes new travellers and invites them to have an account. */
export function OnboardingScreen({ navigation }: { navigation: AnyNavigation }) {
  const dispatch = useAppDispatch();
  const page = usePage('Onboarding');
  useWhileSeen(() => {
    // The flag waits for the page, so a card that has nothing to greet with doesn't count as
    // shown. The page is a dependency because it may arrive after the first render.
    if (page) dispatch(setShowOnboarding(true));
  }, [page]);

  // Matching slots land in the first list and the rest, in their old order, in the second. Without
  // a page both are empty.
  const [actions, slots] = partition(
    page?.showAllGroupPages ?? [],
    ({ moduleTitleCode }) => moduleTitleCode === ACTION,
  );
  return (
    <View role="dialog" aria-label={translate('loyalty_name')} style={styles.screen}>
      <View style={styles.card}>
        <NetworkImage source={{ uri: page?.pageBackground }} style={StyleSheet.absoluteFill} />
        <ScrollView bounces={false} stickyHeaderIndices={[0]} contentContainerStyle={styles.content}>
          {/* The first slot stands by itself, as it stays in sight while the others scroll below it. */}
          <View style={styles.heading}>
            {page ? <PageSlots slots={slots.slice(0, 1)} navigation={navigation} /> : <NotFound />}
          </View>
          <PageSlots slots={slots.slice(1)} navigation={navigation} />
        </ScrollView>
        {/* Without any buttons nobody would get past the greeting. */}
        {actions.length ? (
          <PageSlots slots={actions} navigation={navigation} />
        ) : (
          <OnboardingAction navigation={navigation} />
        )}
      </View>
    </View>
  );
}

/** A small phone needs all its height for the greeting. */
const IS_LOW = screen.height < 700;

/**
 * The card takes 93% of the width, kept between 200 and 350: a screen 360 wide gives about 335,
 * one 400 wide stops at 350. The heading needs its own background, or the slots that scroll
 * beneath it would show through.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, alignItems: 'center', paddingVertical: percentOfHeight(IS_LOW ? 2 : 10) },
  card: {
    flex: 1,
    width: Math.min(350, Math.max(200, percentOfWidth(93))),
    overflow: 'hidden',
    borderRadius: percentOfWidth(3),
    backgroundColor: Colors.primaryColorDark,
  },
  heading: { backgroundColor: Colors.primaryColorDark },
  content: { flexGrow: 1, paddingBottom: 12 },
});
