/*
 * Shows the article on prohibited items above a check box and passes the box's changes on. It
 * keeps no record of the acceptance: Payment stores it and hands it to PayMethod as isCheck, which
 * is what holds the payment back.
 */
import { StyleSheet, View } from 'react-native';
import { Dimensions } from '@/app/core/theme/dimensions';
import { Fonts } from '@/app/core/theme/fonts';
import { translate } from '@/app/core/translation';
import type { ModuleProps } from '@/app/pages/moduleProps';
import { ActivityIndicator } from '@/ui/ActivityIndicator';
import { Card } from '@/ui/Card';
import { CheckBox } from '@/ui/fields/CheckBox';
import { HtmlText } from '@/ui/text/HtmlText';

interface Props extends Pick<ModuleProps, 'data'> {
  onCheckedChange?: (isAccepted: boolean) => void;
}

/** What may not be carried. Nobody pays before accepting it. */
export function ProhibitedItems({ data, onCheckedChange }: Props) {
  // Takes the first language of the first entry. No entry, no language and an empty text all lead
  // to the spinner.
  const article = data[0]?.article.articleLanguages[0]?.articleLanguageContent;
  return (
    <Card style={styles.card}>
      {article ? (
        <HtmlText html={article} baseStyle={baseStyle} ignoresSizes />
      ) : (
        <View style={styles.waiting}>
          <ActivityIndicator backgroundColor="transparent" scale={0.5} />
        </View>
      )}
      <CheckBox
        label={translate('booking_accept_impermissible')}
        onCheckedChange={onCheckedChange}
        styleLabel={styles.label}
      />
    </Card>
  );
}

/**
 * Defined outside the component, so HtmlText gets the same object on each render.
 */
const baseStyle = { fontSize: Dimensions.textNormal };

const styles = StyleSheet.create({
  card: { gap: 8, margin: Dimensions.paddingDefault, padding: Dimensions.paddingDefault },
  waiting: { minHeight: 80 },
  label: { flex: 1, fontFamily: Fonts.KoHo_SemiBold },
});
