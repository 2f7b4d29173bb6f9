import { StyleSheet, View } from 'react-native';
import { Colors } from '@/app/core/theme/colors';
import { Dimensions } from '@/app/core/theme/dimensions';
import { translate } from '@/app/core/translation';
import { AppText } from '@/ui/AppText';
import { Button } from '@/ui/Button';
import { NavigationService } from '../core/navigation';

/** Stands in for a screen that this version of the app doesn't have yet. */
export function NotThereYet() {
  return (
    <View style={styles.page}>
      <AppText style={styles.text}>{translate('screen_not_there_yet')}</AppText>
      <Button title={translate('home')} onPress={() => NavigationService.navigate('Home')} />
    </View>
  );
}

const styles = StyleSheet.create({
  page: {
    flex: 1,
    justifyContent: 'center',
    padding: Dimensions.paddingMedium,
    backgroundColor: Colors.defaultBackground,
  },
  text: {
    textAlign: 'center',
    fontSize: Dimensions.textMedium,
    color: Colors.black,
    marginBottom: Dimensions.paddingMedium,
  },
});
