/*
 * Opens the page of one place from the destination in the route's parameters and renders nothing
 * without it. The story comes either from a linked article, which is loaded, or from the texts
 * that the destination brings along, and is passed to the page together with the destination.
 */
import type { ScreenProps } from '@/core/navigation/navigation';
import type { Article } from '@/core/records/content';
import type { DestinationSuggestion } from '@/core/records/destinations';
import { MainPage } from '@/frame/pages/MainPage';
import { useArticle } from '../news/useArticle';

export const DestinationDetailsScreen = (props: ScreenProps<'DestinationDetails'>) => {
  const destination = props.route.params?.destination;
  return destination ? <DestinationDetails {...props} destination={destination} /> : null;
};

/** One place: its story, and the flights that lead there. */
function DestinationDetails({
  destination,
  ...props
}: ScreenProps<'DestinationDetails'> & { destination: DestinationSuggestion }) {
  const { articleLanguage } = destination;
  const { article } = useArticle(articleLanguage?.articleIdLink);

  // Built only when there is no link. With a link the story stays undefined until the article has
  // loaded, so the short texts don't appear first and then get replaced.
  const ownArticle: Article | undefined =
    articleLanguage && !articleLanguage.articleIdLink
      ? { articleName: '', articleLanguages: [articleLanguage] }
      : undefined;

  return (
    <MainPage
      {...props}
      pageProps={{ destination, newsDetail: article ?? ownArticle, isShowArticleHeaderImage: false }}
    />
  );
}
