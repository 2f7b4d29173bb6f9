/*
 * Shows an optional grey note and an optional checkbox for offers, each switched on by a parameter
 * of its own. The checkbox takes its tick from `booking.promotion` and dispatches
 * `setReceivePromotion` on a change, so the answer lives in the store and not in this component.
 */
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { getParam } from '@/app/core/facade';
import { Colors } from '@/app/core/theme/colors';
import { textOfWidth } from '@/app/core/theme/screen';
import { translate } from '@/app/core/translation';
import { setReceivePromotion } from '@/state/booking/actions';
import { useAppDispatch, useAppSelector } from '@/state/hooks';
import { CheckBox } from '@/ui/fields/CheckBox';
import { AppText } from '@/ui/text/AppText';

/** What the airline adds to the first adult's form. */
export function PrimaryPassengerNotes() {
  const dispatch = useAppDispatch();
  const wantsOffers = useAppSelector(({ booking }) => booking.promotion);
  // Read once, in the state's initializer: a parameter that changes later adds or removes nothing
  // while this stays mounted. Only the exact text 'true' counts.
  const [{ hasNote, asksForOffers }] = useState(() => ({
    hasNote: getParam('show_note_passenger_info') === 'true',
    asksForOffers: getParam('show_checkbox_passenger_info') === 'true',
  }));

  return (
    <>
      {hasNote && <AppText style={styles.note}>{translate('note_info_passenger')}</AppText>}
      {asksForOffers && (
        <CheckBox
          label={translate('promotion')}
          isChecked={wantsOffers}
          onCheckedChange={(checked) => dispatch(setReceivePromotion(checked))}
        />
      )}
    </>
  );
}

const styles = StyleSheet.create({ note: { color: Colors.gray, fontSize: textOfWidth(3.3) } });
