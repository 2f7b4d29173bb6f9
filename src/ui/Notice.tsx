import { StyleSheet, View } from 'react-native';
import { Colors } from '@/app/core/theme/colors';
import { Dimensions } from '@/app/core/theme/dimensions';
import { Button } from './buttons/Button';
import { AppText } from './text/AppText';

interface Props {
  text: string;
  /** What the traveller can do about it. */
  action: string;
  onPress: () => void;
}

/** Fills a page that has nothing to show, with the way on. */
export function Notice({ text, action, onPress }: Props) {
  return (
    <View style={styles.page}>
      <AppText style={styles.text}>{text}</AppText>
      <Button title={action} onPress={onPress} />
    </View>
  );
}

const styles = StyleSheet.create({
  page: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    padding: Dimensions.paddingMedium,
    backgroundColor: Colors.defaultBackground,
  },
  text: { marginBottom: Dimensions.paddingMedium, textAlign: 'center', fontSize: Dimensions.textMedium },
});
