import { StyleSheet } from 'react-native';
import { Colors } from '@/app/core/theme/colors';
import { Fonts } from '@/app/core/theme/fonts';
import { percentOfWidth } from '@/app/core/theme/screen';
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
    marginTop: percentOfWidth(8),
    marginBottom: percentOfWidth(4),
    marginHorizontal: percentOfWidth(4),
    color: Colors.bestDeals.titleTextColor,
    fontFamily: Fonts.PromotionText_SemiBold,
    fontSize: percentOfWidth(5.2),
  },
});
