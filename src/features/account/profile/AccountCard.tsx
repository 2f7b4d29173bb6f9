import type { PropsWithChildren, ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Colors } from '@/app/core/theme/colors';
import { Dimensions } from '@/app/core/theme/dimensions';
import { Fonts } from '@/app/core/theme/fonts';
import { Card } from '@/ui/Card';
import { AppText } from '@/ui/text/AppText';

interface Props {
  header: string;
  /** At the right end of the header; white, as the header is in the brand's colour. */
  action?: ReactNode;
}

/** One subject of the account. */
export function AccountCard({ header, action, children }: PropsWithChildren<Props>) {
  return (
    <Card style={styles.card}>
      <View style={styles.header}>
        <AppText accessibilityRole="header" style={styles.title}>
          {header}
        </AppText>
        {action}
      </View>
      <View style={styles.content}>{children}</View>
    </Card>
  );
}

const styles = StyleSheet.create({
  card: { alignSelf: 'center', width: '90%', marginTop: 16 },
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 44,
    paddingLeft: Dimensions.paddingDefault,
    borderTopLeftRadius: Dimensions.borderRadiusCard,
    borderTopRightRadius: Dimensions.borderRadiusCard,
    backgroundColor: Colors.accentColor,
  },
  title: { flex: 1, color: Colors.whiteColor, fontFamily: Fonts.KoHo_SemiBold },
  content: { paddingHorizontal: Dimensions.paddingDefault },
});
