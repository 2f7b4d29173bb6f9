import { StyleSheet } from 'react-native';
import { Colors } from '@/core/theme/colors';
import { Dimensions } from '@/core/theme/dimensions';
import { Fonts } from '@/core/theme/fonts';
import { AppText } from '@/ui/text/AppText';

/** The heading above a module of the home page; it also keeps the modules apart. */
export function SectionTitle({ title }: { title: string }) {
  return (
    <AppText accessibilityRole="header" style={styles.title}>
      {title}
    </AppText>
  );
}

const styles = StyleSheet.create({
  title: {
    marginTop: Dimensions.paddingMedium,
    marginBottom: Dimensions.paddingDefault,
    marginHorizontal: Dimensions.paddingDefault,
    color: Colors.bestDeals.titleTextColor,
    fontFamily: Fonts.KoHo_Bold,
    fontSize: Dimensions.textMedium,
  },
});
