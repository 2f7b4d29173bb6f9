/*
 * Renders one article from the newsDetail prop, not from the module's data. Picture, title and
 * date come from the first language entry, while the text may come from the article record itself.
 * Parts without a value are mostly left out one by one, so a sparse article still shows what it
 * has.
 */
import { StyleSheet, View } from 'react-native';
import type { Article } from '@/core/records/content';
import { dateFormat } from '@/core/texts/translation';
import { Colors } from '@/core/theme/colors';
import { Dimensions } from '@/core/theme/dimensions';
import { Fonts } from '@/core/theme/fonts';
import { percentOfWidth, screen } from '@/core/theme/screen';
import type { ModuleProps } from '@/frame/pages/moduleProps';
import { Icon } from '@/ui/pictures/Icon';
import { NetworkImage } from '@/ui/pictures/NetworkImage';
import { AppText } from '@/ui/text/AppText';
import { HtmlText } from '@/ui/text/HtmlText';

interface Props extends ModuleProps {
  /**
   * Without an article the component renders nothing.
   */
  newsDetail?: Article;
  /** false where the page already shows the picture. */
  isShowArticleHeaderImage?: boolean;
}

/** An article: picture, title, date and text. */
export function ModuleNewsDetail({ newsDetail, isShowArticleHeaderImage = true }: Props) {
  if (!newsDetail) return null;
  // An article without texts for languages has its text in the record itself.
  const content = newsDetail.articleLanguages[0];
  // The empty object lets the destructuring work when there is no language entry; picture and
  // createdAt are then undefined, and their parts are skipped.
  const { articleLanguageImage: picture, articleLanguageCreatedAt: createdAt } = content ?? {};

  // The date needs articleDisplayDate to be exactly 1 as well as a creation time. For the text,
  // the record's own comes first; the || operator also passes over an empty string, so the
  // language entry's text gets its turn.
  return (
    <View style={styles.article}>
      {!!picture && isShowArticleHeaderImage && (
        <NetworkImage source={{ uri: picture }} style={styles.picture} />
      )}
      <View style={styles.text}>
        <AppText numberOfLines={2} style={styles.title}>
          {content?.articleLanguageTitle}
        </AppText>
        {newsDetail.articleDisplayDate === 1 && !!createdAt && (
          <View style={styles.date}>
            <Icon name="Calendar-1" size={Dimensions.iconSmall} color={Colors.gray} />
            <AppText style={styles.day}>{dateFormat(new Date(createdAt), '%d %b %Y %H:%M')}</AppText>
          </View>
        )}
        <HtmlText
          html={newsDetail.articleLanguageContent || content?.articleLanguageContent || ''}
          contentWidth={screen.width - 2 * MARGIN}
        />
      </View>
    </View>
  );
}

/**
 * Side padding of the text block and, taken twice from the screen width, the width handed to
 * HtmlText. With a screen of 360 and a margin of 20 the content gets 320. Both uses must stay on
 * the same value.
 */
const MARGIN = Dimensions.paddingMedium;

const styles = StyleSheet.create({
  article: { backgroundColor: Colors.whiteColor },
  picture: { width: '100%', height: percentOfWidth(47) },
  text: { paddingHorizontal: MARGIN, paddingVertical: Dimensions.paddingDefault },
  title: { color: Colors.primaryColor, fontFamily: Fonts.KoHo_Bold, fontSize: Dimensions.textHeader },
  date: { flexDirection: 'row', alignItems: 'center', marginTop: Dimensions.paddingSmall },
  day: { marginLeft: Dimensions.paddingSmall, color: Colors.gray, fontSize: Dimensions.textSmall },
});
