import { Image, StyleSheet, View } from 'react-native';
import { App } from '@/core/airline/app';
import { translate } from '@/core/texts/translation';
import { Colors } from '@/core/theme/colors';
import { Dimensions } from '@/core/theme/dimensions';
import { AppText } from '@/ui/text/AppText';

/** Says under a list of flights who flies them. */
export const OperatedByFooter = () => (
  <View style={styles.line}>
    <AppText isDetail>{translate('exploited_by')}</AppText>
    <Image source={App.iconFlight} style={styles.plane} />
    <AppText isDetail>{translate('operation')}</AppText>
  </View>
);

const styles = StyleSheet.create({
  line: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 8,
    padding: Dimensions.paddingMedium,
  },
  plane: { width: 16, height: 16, tintColor: Colors.primaryColor },
});
