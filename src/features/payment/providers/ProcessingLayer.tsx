import { StyleSheet, View } from 'react-native';
import { coverInstead } from '@/core/overlay';
import { translate } from '@/core/texts/translation';
import { Colors } from '@/core/theme/colors';
import { useWhileSeen } from '@/core/useWhileSeen';
import { ActivityIndicator } from '@/ui/ActivityIndicator';
import { PressableArea } from '@/ui/buttons/PressableArea';
import { Icon } from '@/ui/pictures/Icon';

interface Props {
  /** The picture of the payment method. */
  icon?: string;
  /** The payment goes on all the same. */
  onClose: () => void;
}

/**
 * Lies over a provider's page while the payment comes to its end elsewhere. The cover has a parent of its own: it lies
 * above whatever stands beside it, and stops the keys there.
 */
export function ProcessingLayer({ icon, onClose }: Props) {
  useWhileSeen(coverInstead);
  return (
    <View style={StyleSheet.absoluteFill}>
      <View style={StyleSheet.absoluteFill}>
        <ActivityIndicator
          image={icon ? { uri: icon } : undefined}
          text={translate('payment_processing_warning')}
        />
      </View>
      <PressableArea accessibilityLabel={translate('close')} onPress={onClose} style={styles.close}>
        <Icon name="close" color={Colors.whiteColor} />
      </PressableArea>
    </View>
  );
}

const styles = StyleSheet.create({
  close: { position: 'absolute', top: 0, right: 0, padding: 12, zIndex: 1 },
});
