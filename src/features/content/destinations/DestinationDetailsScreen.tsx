import type { ScreenProps } from '@/app/core/navigation';
import type { Article } from '@/app/core/records/content';
import type { DestinationSuggestion } from '@/app/core/records/destinations';
import { MainPage } from '@/app/pages/MainPage';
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
