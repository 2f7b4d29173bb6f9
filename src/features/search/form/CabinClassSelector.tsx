/*
 * Shows the current cabin class and lets another be chosen on a sheet. A tap in the list is merely
 * held in tapped; the sheet's button runs confirm, which hands the class to onValueChanged or,
 * without that, to the booking state. Closing the sheet forgets the tap.
 */
import { type ReactNode, useState } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import { translate } from '@/core/texts/translation';
import { Colors } from '@/core/theme/colors';
import { fromSheetScript } from '@/features/common/sheetParts';
import { setCabinClass } from '@/state/booking/actions';
import { useAppDispatch, useAppSelector } from '@/state/hooks';
import { BootSheet } from '@/ui/sheets/BootSheet';
import { AppText } from '@/ui/text/AppText';
import { useCabinClassName } from './cabinClasses';
import { SelectorBox } from './SelectorBox';

/**
 * Made once, outside the component: made anew on each render, it would be another component type
 * to React, and the list would lose its state.
 */
const CabinClassList = fromSheetScript('CabinClassList');

interface Props {
  /** The class to show in place of the search form's. */
  value?: string;
  /** Takes the chosen class in place of the search form. */
  onValueChanged?: (code: string) => void;
  /** Draws something in place of the box. */
  renderBase?: (open: () => void, name: string) => ReactNode;
  containerStyle?: StyleProp<ViewStyle>;
}

/** A box that shows the cabin class and opens the list of them. */
export function CabinClassSelector({ value, onValueChanged, renderBase, containerStyle }: Props) {
  const cabinClassName = useCabinClassName();
  const dispatch = useAppDispatch();
  const hasClasses = useAppSelector((state) => !!state.main.cabinClasses?.length);
  const formClass = useAppSelector((state) => state.booking.cabinClass);
  const [tapped, setTapped] = useState<string>();
  // A value from the caller goes before the form's class. As ?? passes over null and undefined
  // alone, an empty string is kept as well, and then nothing is drawn.
  const current = value ?? formClass;
  // Has to stay below the hooks, which React needs in the same number and order on each render.
  if (!hasClasses || !current) return null;

  function confirm() {
    // Without a tap the button confirms the class already shown, so onValueChanged can be called
    // with an unchanged code.
    const chosen = tapped ?? current;
    if (!chosen) return;
    if (onValueChanged) onValueChanged(chosen);
    else dispatch(setCabinClass(chosen));
  }

  const { textColor, borderColor } = Colors.home.searchFlight.cabinClassSelector;
  return (
    <BootSheet
      container={containerStyle}
      title={translate('select_cabin_class')}
      onPressButton={confirm}
      onClose={() => setTapped(undefined)}
      renderBase={(open) =>
        renderBase?.(open, cabinClassName(current)) ?? (
          <SelectorBox icon="seat" onPress={open} textColor={textColor} borderColor={borderColor}>
            <AppText style={{ color: textColor }}>{cabinClassName(current)}</AppText>
          </SelectorBox>
        )
      }
      renderContent={() => <CabinClassList selected={current} onChoose={setTapped} />}
    />
  );
}
