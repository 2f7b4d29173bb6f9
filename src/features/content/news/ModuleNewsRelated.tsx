/*
 * Shows the articles related to the one that a page has open, as cards in a sideways list under a
 * heading. The opened article goes into a hook that fetches the others, and the state of that
 * fetch decides what is drawn: nothing, a spinner or the cards. A pressed card goes through
 * openLink, which gets the link of the pressed article together with its id.
 */
import { FlatList, StyleSheet, View } from 'react-native';
import type { AnyNavigation } from '@/core/navigation/navigation';
import { LINK_IN_APP, openLink } from '@/core/navigation/openLink';
import type { Article } from '@/core/records/content';
import { translate } from '@/core/texts/translation';
import { Colors } from '@/core/theme/colors';
import { Dimensions } from '@/core/theme/dimensions';
import { Fonts } from '@/core/theme/fonts';
import { percentOfHeight, percentOfWidth } from '@/core/theme/screen';
import { useFetched } from '@/frame/hooks/useFetched';
import type { ModuleProps } from '@/frame/pages/moduleProps';
import { ActivityIndicator } from '@/ui/ActivityIndicator';
import { PressableArea } from '@/ui/buttons/PressableArea';
import { NetworkImage } from '@/ui/pictures/NetworkImage';
import { AppText } from '@/ui/text/AppText';
import { fetchRelatedNews } from './relatedNews';

/** The articles that belong to the given one; absent while they are on their way. */
function useRelatedNews(article: Article | undefined): Article[] | undefined {
  // Folds the fetch into three states for the module: undefined while waiting, an empty list after
  // a failure, or the articles themselves.
  const { data, isCurrent, error } = useFetched(article, fetchRelatedNews);
  // A failure looks the same as having no related articles, so the whole section vanishes instead
  // of showing a message or an endless spinner.
  if (error) return [];
  // Data that isn't current counts as still on its way, so cards of a previous article aren't
  // listed under the new one.
  return isCurrent ? data : undefined;
}

/** Opens a related article above the present one. It opens itself, whichever other one its own link may name. */
function openRelated({ articleId: id, articleLanguages }: Article, navigation?: AnyNavigation): void {
  // The fallback to an empty object lets an article without a language entry pass: link and kind
  // are then undefined and nothing throws.
  const { articleLanguageLink, articleLanguageLinkInternal: kind } = articleLanguages[0] ?? {};
  openLink(articleLanguageLink, { isInApp: kind === LINK_IN_APP, navigation, handed: () => ({ id }) });
}

/** The articles to read next, below the one that was opened. */
export function ModuleNewsRelated({ newsDetail, navigation }: ModuleProps & { newsDetail?: Article }) {
  // Only the number 0 turns the section off. A missing or null value leaves it on.
  const isHidden = !newsDetail || newsDetail.articleRelatednewDisplay === 0;
  // The hook has to run on each render, so it stands before the early return and gets undefined
  // when the section is hidden.
  const related = useRelatedNews(isHidden ? undefined : newsDetail);
  // While waiting, related is undefined and the comparison is false, so the heading and the
  // spinner stay. Only a finished, empty list removes the section.
  if (isHidden || related?.length === 0) return null;

  return (
    <View style={styles.section}>
      <AppText accessibilityRole="header" style={styles.heading}>
        {translate('news_related')}
      </AppText>
      {!related && (
        <View style={styles.waiting}>
          <ActivityIndicator backgroundColor="transparent" scale={0.5} />
        </View>
      )}
      <FlatList
        horizontal
        showsHorizontalScrollIndicator={false}
        data={related}
        keyExtractor={({ articleId }) => String(articleId)}
        contentContainerStyle={styles.cards}
        renderItem={({ item }) => (
          <PressableArea
            accessibilityRole="link"
            onPress={() => openRelated(item, navigation)}
            style={styles.card}
          >
            <NetworkImage
              source={{ uri: item.articleLanguages[0]?.articleLanguageImage }}
              style={styles.picture}
            />
            <AppText numberOfLines={2} style={styles.title}>
              {item.articleLanguages[0]?.articleLanguageTitle}
            </AppText>
          </PressableArea>
        )}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  section: { paddingVertical: Dimensions.paddingMedium },
  heading: {
    paddingHorizontal: Dimensions.paddingMedium,
    color: Colors.primaryColor,
    fontFamily: Fonts.KoHo_Bold,
    fontSize: Dimensions.textBig,
  },
  waiting: { height: 130 },
  cards: { gap: Dimensions.paddingDefault, padding: Dimensions.paddingMedium, paddingTop: 12 },
  card: { width: percentOfWidth(45) },
  picture: {
    width: '100%',
    height: percentOfHeight(12),
    overflow: 'hidden',
    borderRadius: Dimensions.borderRadius,
  },
  title: { marginTop: Dimensions.paddingSmall, fontFamily: Fonts.KoHo_Medium },
});
