import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { showModal } from '@/core/facade';
import type { SeatCell } from '@/core/records/services';
import { Colors } from '@/core/theme/colors';
import { EmergencyExitSeatModal } from '@/features/services/seats/EmergencyExitSeatModal';
import { useAppSelector } from '@/state/hooks';
import { Button } from '@/ui/buttons/Button';

const seat = {
  seatName: 'C-1',
  seatCharges: [{ currencyAmounts: [{ totalAmount: 100, baseAmount: 100 }] }],
} as unknown as SeatCell;

const showMessage = () =>
  showModal({
    content: 'TEST MESSAGE',
    isShowBtnLeft: false,
    icon: 'tick_complete',
    colorIcon: Colors.activeColor,
  });

export function ModalContentPlayground() {
  const format = useAppSelector(({ main }) => main.formatMoney?.func) ?? String;
  const [isOpen, setOpen] = useState(false);
  const toggle = () => setOpen(!isOpen);
  return (
    <View style={styles.buttons}>
      <Button title="Show Seat Exit Modal" onPress={toggle} />
      <Button title="Show Message Modal" onPress={showMessage} />
      <EmergencyExitSeatModal
        seat={isOpen ? seat : undefined}
        format={format}
        onKeep={toggle}
        onGiveBack={toggle}
      />
    </View>
  );
}

const styles = StyleSheet.create({ buttons: { gap: 16, width: '80%' } });
