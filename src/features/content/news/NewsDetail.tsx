/*
 * Shows one article found by the id in the route, laid out by MainPage, which receives it as
 * newsDetail. An article handed over in the route stands in until the fetched one is there. The
 * header takes the article's title unless the reader came from a news list. Another id scrolls the
 * same page back to its top.
 */
import { useEffect, useRef } from 'react';
import type { ScrollView } from 'react-native';
import { NavigationService, type ScreenProps } from '@/core/navigation/navigation';
import { translate } from '@/core/texts/translation';
import { MainPage } from '@/frame/pages/MainPage';
import { Loaded } from '@/ui/Loaded';
import { Notice } from '@/ui/Notice';
import { useArticle } from './useArticle';

/** One article, laid out by the airline. */
export function NewsDetail({ navigation, route }: ScreenProps<'NewsDetail'>) {
  const { id, isNews, data } = route.params ?? {};
  const { article = data, problem, retry } = useArticle(id);
  const title = article?.articleLanguages[0]?.articleLanguageTitle;
  const page = useRef<ScrollView>(null);

  useEffect(() => {
    if (!isNews) navigation.setParams({ headerTitle: title });
  }, [title, isNews, navigation]);

  // biome-ignore lint/correctness/useExhaustiveDependencies: the next article is read from its beginning
  useEffect(() => page.current?.scrollTo({ y: 0, animated: false }), [id]);

  // Trying again can't help when the article is unknown or no id was given, so this offers the way
  // home. Other failures go to Loaded, which gets the retry.
  if (!article && (problem === 'missing' || id === undefined)) {
    return (
      <Notice
        text={translate('article_not_found')}
        action={translate('home')}
        onPress={() => NavigationService.navigate('Home')}
      />
    );
  }
  return (
    <Loaded data={article} problem={problem && translate('load_data_fail')} onRetry={retry}>
      {(newsDetail) => (
        <MainPage navigation={navigation} route={route} refScrollView={page} pageProps={{ newsDetail }} />
      )}
    </Loaded>
  );
}
