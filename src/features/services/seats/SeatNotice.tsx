import { StyleSheet, View } from 'react-native';
import { translate } from '@/app/core/translation';
import { Button } from '@/ui/Button';
import { InlineAlert } from '@/ui/InlineAlert';

/** Stands in place of a map: nothing to choose on this flight, or nothing loaded. */
export function SeatNotice({ onRetry }: { onRetry?: () => void }) {
  if (!onRetry) return <InlineAlert type="warning" text={translate('seat_selection_not_available')} />;
  return (
    <View>
      <InlineAlert type="warning" text={translate('load_data_fail')} />
      <Button title={translate('try')} onPress={onRetry} styleContainer={styles.retry} />
    </View>
  );
}

const styles = StyleSheet.create({ retry: { alignSelf: 'center', marginTop: 8 } });
