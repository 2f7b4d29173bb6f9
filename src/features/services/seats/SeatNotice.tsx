import { StyleSheet, View } from 'react-native';
import { translate } from '@/core/texts/translation';
import { Button } from '@/ui/buttons/Button';
import { InlineAlert } from '@/ui/InlineAlert';

interface Props {
  /** Whether the map could not be loaded; else the flight has none. */
  hasFailed: boolean;
  onRetry?: () => void;
}

/** The words in place of a map. */
export function SeatNotice({ hasFailed, onRetry }: Props) {
  return (
    <View>
      <InlineAlert
        type="warning"
        text={translate(hasFailed ? 'load_data_fail' : 'seat_selection_not_available')}
      />
      {hasFailed && onRetry && (
        <View style={styles.retry}>
          <Button title={translate('try')} onPress={onRetry} />
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({ retry: { paddingHorizontal: 16 } });
