/*
 * Renders the HTML of the first post's first language entry, with styles set per tag. The props
 * let a page adjust the look, but they reach different tags, so a change to one doesn't restyle
 * the whole text. Without content nothing is drawn, not even the padding.
 */
import { type ColorValue, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Dimensions } from '@/core/theme/dimensions';
import { Fonts } from '@/core/theme/fonts';
import { percentOfHeight, screen } from '@/core/theme/screen';
import type { ModuleProps } from '@/frame/pages/moduleProps';
import { HtmlText } from '@/ui/text/HtmlText';

interface Props extends Pick<ModuleProps, 'data'> {
  fontFamily?: string;
  fontFamilySpan?: string;
  fontSize?: number;
  /**
   * Colours paragraphs only. Spans and list items keep TEXT_COLOR whatever is passed here.
   */
  color?: ColorValue;
  marginHorizontal?: number;
  heightImg?: number;
  style?: StyleProp<ViewStyle>;
}

const TEXT_COLOR = '#333';

/** A text that an editor has written for this place of a page. */
export function TextBlock({
  data,
  fontFamily = Fonts.KoHo_Regular,
  fontFamilySpan = Fonts.KoHo_Regular,
  fontSize,
  color = TEXT_COLOR,
  marginHorizontal = 0,
  heightImg = percentOfHeight(12),
  style,
}: Props) {
  const html = data[0]?.article.articleLanguages[0]?.articleLanguageContent;
  if (!html) return null;
  return (
    <View style={[styles.block, style]}>
      <HtmlText
        html={html}
        contentWidth={screen.width - 2 * Dimensions.paddingDefault}
        ignoresSizes
        tagsStyles={{
          p: { lineHeight: 22, fontFamily, marginHorizontal, color, ...(fontSize && { fontSize }) },
          span: { fontFamily: fontFamilySpan, color: TEXT_COLOR },
          li: { fontFamily, color: TEXT_COLOR },
          b: { fontFamily: Fonts.KoHo_Bold, fontWeight: 'normal', lineHeight: 35 },
          img: { width: '100%', height: heightImg, objectFit: 'contain' },
        }}
      />
    </View>
  );
}

/**
 * This padding on both sides is what contentWidth subtracts twice from the screen's width; change
 * the two together, or the HTML is laid out for the wrong width.
 */
const styles = StyleSheet.create({ block: { paddingHorizontal: Dimensions.paddingDefault } });
