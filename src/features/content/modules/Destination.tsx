/*
 * Shows a heading and a carousel of large picture cards, one at a time, with arrows and
 * pagination. How many posts go in is settled first, from a parameter or the app's default, and
 * the list is cut before the carousel sees it.
 */
import { StyleSheet, View } from 'react-native';
import { App } from '@/core/airline/app';
import { getParam } from '@/core/facade';
import { translate } from '@/core/texts/translation';
import { Dimensions } from '@/core/theme/dimensions';
import { percentOfWidth } from '@/core/theme/screen';
import type { ModuleProps } from '@/frame/pages/moduleProps';
import { ArrowCarousel } from './ArrowCarousel';
import { PictureCard } from './PictureCard';
import { SectionTitle } from './SectionTitle';

/** Places that the airline would like to show its travellers. */
export function Destination({ data, onPressUrl }: ModuleProps) {
  // An unset, non-numeric or zero parameter ends up falsy (NaN or 0) and gives way to the default,
  // while '5' gives 5. Zero therefore can't be used to hide the cards.
  const limit = Number(getParam('LimitDestination')) || App.defaultNumberDataDestination;
  return (
    <View>
      <SectionTitle title={translate('featured_destinations')} />
      <ArrowCarousel
        data={data.slice(0, limit)}
        numberItems={1}
        showBtn
        showPagination
        snapToInterval={CARD_WIDTH + GAP}
        containCarousel={styles.cards}
        renderItem={({ item }) => (
          <PictureCard
            post={item}
            picture={item.article.articleLanguages[0]?.articleLanguageImage}
            note={translate('discover_yourself')}
            onPress={() => onPressUrl(item)}
            style={styles.card}
          />
        )}
      />
    </View>
  );
}

/**
 * Card and gap add up to the snap interval, 78.1 + 2.6 = 80.7 percent of the width.
 */
const CARD_WIDTH = percentOfWidth(78.1);
const GAP = percentOfWidth(2.6);

const styles = StyleSheet.create({
  cards: { paddingLeft: Dimensions.paddingDefault },
  card: { width: CARD_WIDTH, marginRight: GAP, marginBottom: 6 },
});
