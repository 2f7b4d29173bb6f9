import { useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { translate } from '@/core/texts/translation';
import { Dimensions } from '@/core/theme/dimensions';
import { Fonts } from '@/core/theme/fonts';
import { useAcceptance } from '@/features/common/acceptance';
import type { ModuleProps } from '@/frame/pages/moduleProps';
import { ActivityIndicator } from '@/ui/ActivityIndicator';
import { Card } from '@/ui/Card';
import { CheckBox } from '@/ui/fields/CheckBox';
import { Heading } from '@/ui/text/Heading';
import { HtmlText } from '@/ui/text/HtmlText';

interface Props extends Pick<ModuleProps, 'data'> {
  /** Whether the box is ticked; when given, the page keeps it. */
  isAccepted?: boolean;
  onCheckedChange?: (isAccepted: boolean) => void;
  /** Whether the article's title is shown, for pages that have no other heading for it. */
  hasTitle?: boolean;
  /** Translation key of the sentence beside the box. */
  acceptance?: string;
}

/** What may not be carried. Nobody pays or checks in before accepting it. */
export function ProhibitedItems(props: Props) {
  const { data, isAccepted, onCheckedChange, hasTitle, acceptance = 'booking_accept_impermissible' } = props;
  const { articleLanguageTitle: title, articleLanguageContent: article } =
    data[0]?.article.articleLanguages[0] ?? {};
  const box = useRef<View>(null);
  useAcceptance(box);
  return (
    <Card style={styles.card}>
      {hasTitle && title && <Heading>{title}</Heading>}
      {article ? (
        <HtmlText html={article} baseStyle={baseStyle} ignoresSizes />
      ) : (
        <View style={styles.waiting}>
          <ActivityIndicator backgroundColor="transparent" scale={0.5} />
        </View>
      )}
      <View ref={box} collapsable={false}>
        <CheckBox
          label={translate(acceptance)}
          isChecked={isAccepted}
          onCheckedChange={onCheckedChange}
          styleLabel={styles.label}
        />
      </View>
    </Card>
  );
}

const baseStyle = { fontSize: Dimensions.textNormal };

const styles = StyleSheet.create({
  card: { gap: 8, margin: Dimensions.paddingDefault, padding: Dimensions.paddingDefault },
  waiting: { minHeight: 80 },
  label: { flex: 1, fontFamily: Fonts.KoHo_SemiBold },
});
