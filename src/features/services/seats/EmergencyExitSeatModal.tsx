/*
 * Asks the user to accept or give back a seat at an emergency exit before going on. The parent
 * owns the state: passing a seat opens the dialog, and both answers are only reported through
 * callbacks, so it stays open until the parent clears the seat. It shows the conditions, the
 * seat's name and its price.
 */
import { StyleSheet, View } from 'react-native';
import type { SeatCell } from '@/core/records/services';
import { translate } from '@/core/texts/translation';
import { Colors } from '@/core/theme/colors';
import { Dimensions } from '@/core/theme/dimensions';
import { Fonts } from '@/core/theme/fonts';
import { screen } from '@/core/theme/screen';
import { Button } from '@/ui/buttons/Button';
import { ButtonIcon } from '@/ui/buttons/ButtonIcon';
import { DialogTitle } from '@/ui/sheets/DialogTitle';
import { Modal } from '@/ui/sheets/Modal';
import { AppText } from '@/ui/text/AppText';
import { HtmlText } from '@/ui/text/HtmlText';
import { seatPrice } from './seatTexts';

interface Props {
  /** The pressed exit seat; without one nothing shows. */
  seat?: SeatCell;
  /**
   * Turns the seat's price into the text shown beside its name.
   */
  format: (amount: number) => string;
  /**
   * Called by the choose button alone.
   */
  onKeep: () => void;
  /**
   * Called by the close icon as well as the button for another seat: leaving by the icon counts as
   * a refusal, not as consent.
   */
  onGiveBack: () => void;
}

/** Tells the task that comes with a seat at an exit. The choice must be a knowing one, so only a button closes this. */
export function EmergencyExitSeatModal({ seat, format, onKeep, onGiveBack }: Props) {
  // onRequestClose does nothing on purpose, so the modal's own request to close, such as the
  // Android back button, leaves the question standing.
  return (
    <Modal
      name={translate('emergency_exit_seats')}
      isOpen={Boolean(seat)}
      position="center"
      onRequestClose={() => undefined}
    >
      {seat && (
        <View style={styles.panel}>
          <ButtonIcon
            accessibilityLabel={translate('close')}
            icon={{ name: 'close', size: 14, color: Colors.gray }}
            onPress={onGiveBack}
            style={styles.close}
          />
          <DialogTitle style={styles.title}>{translate('emergency_exit_seats')}</DialogTitle>
          <HtmlText html={translate('popup_emergencyExit')} contentWidth={PANEL_WIDTH - 2 * PADDING} />
          <View style={styles.seat}>
            <AppText style={styles.name}>{`${seat.seatName}: ${translate('seat_wide_legs')}`}</AppText>
            <AppText style={styles.price}>{format(seatPrice(seat))}</AppText>
          </View>
          <Button title={translate('choose')} onPress={onKeep} styleContainer={styles.button} />
          <Button
            title={translate('Choose_another_seat')}
            onPress={onGiveBack}
            styleContainer={[styles.button, styles.other]}
            textStyle={styles.otherText}
          />
        </View>
      )}
    </Modal>
  );
}

/**
 * Worked out once, when the module loads. On a screen 400 wide the panel is 352, which leaves 312
 * for the HTML text.
 */
const PANEL_WIDTH = screen.width * 0.88;
/**
 * Used for the panel's padding and, twice, in the width of the HTML text; both must use the same
 * value or the text no longer fits the panel.
 */
const PADDING = 20;

/**
 * The close icon lies over the panel, so the title's right margin keeps long words from running
 * beneath it.
 */
const styles = StyleSheet.create({
  panel: {
    width: PANEL_WIDTH,
    padding: PADDING,
    borderRadius: Dimensions.borderRadius,
    backgroundColor: Colors.whiteColor,
  },
  close: { position: 'absolute', top: 14, right: 14, zIndex: 1 },
  title: { marginRight: 24, marginBottom: 4, fontFamily: Fonts.KoHo_Bold, fontSize: 19 },
  seat: {
    flexDirection: 'row',
    justifyContent: 'space-between',
    marginVertical: 14,
    paddingVertical: 10,
    borderTopWidth: 1,
    borderTopColor: Colors.separator,
  },
  name: { flexShrink: 1, fontFamily: Fonts.KoHo_SemiBold, fontSize: 16 },
  price: { color: Colors.primaryColor, fontFamily: Fonts.KoHo_Bold, fontSize: 16 },
  button: { width: '100%' },
  other: { marginTop: 10, backgroundColor: Colors.whiteColor },
  otherText: { color: Colors.primaryColor },
});
