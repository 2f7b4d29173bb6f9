/*
 * Shows the first post as one PictureCard under a heading that comes from the module's own
 * translations, not from the article.
 */
import { StyleSheet, View } from 'react-native';
import { Dimensions } from '@/core/theme/dimensions';
import type { ModuleProps } from '@/frame/pages/moduleProps';
import { PictureCard } from './PictureCard';
import { SectionTitle } from './SectionTitle';

/** One article, recommended at full width. */
export function SuggestionArticlesSection({ data: [post], onPressUrl }: ModuleProps) {
  const title = post?.moduleTranslates[0]?.moduleTranslateTitle;
  // Without a heading the whole section is left out, even if the article has content.
  if (!post || !title) return null;
  // If the article has no language entry, the heading stays and the card is skipped.
  const [language] = post.article.articleLanguages;
  return (
    <View>
      <SectionTitle title={title} />
      {language && (
        <PictureCard
          post={post}
          picture={post.article.articleIcon}
          note={language.articleLanguageDescription}
          onPress={() => onPressUrl(post)}
          style={styles.card}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({ card: { marginHorizontal: Dimensions.paddingDefault } });
