/*
 * Lets the user set the passenger counts and, if asked for, the cabin class on one sheet. The two
 * take effect at different times: a changed count goes straight to onNumberChange, while a tapped
 * class waits in tappedClass until the sheet's button runs confirm. The sheet opens from its own
 * field, from what renderBase draws, or through openPicker on the ref.
 */
import { type ComponentProps, type ReactNode, type Ref, useImperativeHandle, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { translate } from '@/core/texts/translation';
import { Colors } from '@/core/theme/colors';
import { Dimensions } from '@/core/theme/dimensions';
import { percentOfWidth } from '@/core/theme/screen';
import { TitleValueField } from '@/features/common/calendar/TitleValueField';
import { fromSheetScript } from '@/features/common/sheetParts';
import { setCabinClass } from '@/state/booking/actions';
import type { PaxCounts } from '@/state/booking/types';
import { useAppDispatch, useAppSelector } from '@/state/hooks';
import { Icon } from '@/ui/pictures/Icon';
import { BootSheet, type BootSheetHandle } from '@/ui/sheets/BootSheet';

const CabinClassList = fromSheetScript('CabinClassList');
const PassengerTypeCounters = fromSheetScript('PassengerTypeCounters');

export interface PassengerPickerHandle {
  openPicker: () => void;
}

/**
 * Both picked props reach TitleValueField through the rest spread, so they have no effect when
 * renderBase draws something else.
 */
interface Props extends Pick<ComponentProps<typeof TitleValueField>, 'styleBase' | 'disabled'> {
  ref?: Ref<PassengerPickerHandle>;
  /**
   * Kept by the parent. Closing the sheet without its button doesn't undo counts already reported.
   */
  pax: PaxCounts;
  onNumberChange?: (pax: PaxCounts) => void;
  /** The passengers in a few words. */
  value: string;
  /** The sheet also offers the cabin classes. */
  displayCabinClass?: boolean;
  /**
   * Leaves out the icon beside the built-in field; what renderBase draws isn't touched by it.
   */
  noIcon?: boolean;
  /** Draws something in place of the field. */
  renderBase?: (open: () => void) => ReactNode;
}

/** The number of travellers: the field, and the sheet with a counter for each type of passenger. */
export function PassengerPickerSheet({
  ref,
  pax,
  onNumberChange,
  value,
  displayCabinClass = false,
  noIcon = false,
  renderBase,
  ...field
}: Props) {
  const dispatch = useAppDispatch();
  const cabinClass = useAppSelector((state) => state.booking.cabinClass);
  // Undefined means no class has been tapped since the sheet was last closed. Without the clearing
  // in onClose, a tap given up earlier would be confirmed the next time.
  const [tappedClass, setTappedClass] = useState<string>();
  const sheet = useRef<BootSheetHandle>(null);
  // Callers get a single method and not the whole sheet handle. The sheet is looked up at the
  // call, so openPicker does nothing while none is mounted.
  useImperativeHandle(ref, () => ({ openPicker: () => sheet.current?.open() }));

  function confirm() {
    // The calendar loads anew for another class, so nothing is sent for the present one.
    if (tappedClass && tappedClass !== cabinClass) dispatch(setCabinClass(tappedClass));
  }

  // The spread comes first, so the title, value and press handler set after it can't be replaced
  // by it.
  const drawField = (open: () => void) => (
    <View style={styles.field}>
      <View style={styles.text}>
        <TitleValueField
          {...field}
          title={translate('passenger')}
          value={value}
          numberOfLines={2}
          onPress={open}
        />
      </View>
      {!noIcon && <Icon name="down_coll" size={percentOfWidth(3)} color={Colors.gray} style={styles.icon} />}
    </View>
  );

  return (
    <BootSheet
      ref={sheet}
      title={translate(displayCabinClass ? 'select_passenger_and_class_of_service' : 'select_passenger')}
      onPressButton={confirm}
      onClose={() => setTappedClass(undefined)}
      renderBase={renderBase ?? drawField}
      renderContent={() => (
        <>
          <PassengerTypeCounters data={pax} changePax={(counts) => onNumberChange?.(counts)} />
          {displayCabinClass && <CabinClassList selected={cabinClass} onChoose={setTappedClass} />}
        </>
      )}
    />
  );
}

const styles = StyleSheet.create({
  field: { flexDirection: 'row', alignItems: 'center' },
  text: { flex: 1 },
  icon: { marginEnd: Dimensions.paddingDefault },
});
