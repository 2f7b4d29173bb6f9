import { useRef } from 'react';
import { translate } from '@/core/texts/translation';
import { TitleValueField } from '@/features/common/calendar/TitleValueField';
import { getStringPassenger } from '@/features/common/passengers';
import { BookingFormCard } from '@/features/common/searchFields/BookingFormCard';
import type { PaxCounts } from '@/state/booking/types';
import { useAppSelector } from '@/state/hooks';
import { useCabinClassName } from './cabinClasses';
import { type PassengerPickerHandle, PassengerPickerSheet } from './PassengerPickerSheet';

interface Props {
  pax: PaxCounts;
  onChangePax: (pax: PaxCounts) => void;
  /** The cabin class is chosen here too, not in a box of its own. */
  hasCabinClass: boolean;
}

/** How many travel and, where the airline wants it so, in which class. Both fields open the same sheet. */
export function PassengersAndClass({ pax, onChangePax, hasCabinClass }: Props) {
  const cabinClassName = useCabinClassName();
  const cabinClass = useAppSelector((state) => state.booking.cabinClass);
  const picker = useRef<PassengerPickerHandle>(null);

  const drawClass = (code: string) => () => (
    <TitleValueField
      title={translate('cabin_class')}
      value={cabinClassName(code)}
      numberOfLines={2}
      onPress={() => picker.current?.openPicker()}
    />
  );

  return (
    <BookingFormCard
      iconStart={{ name: 'Vector-2' }}
      renderContentSheetLeft={() => (
        <PassengerPickerSheet
          ref={picker}
          pax={pax}
          onNumberChange={onChangePax}
          value={getStringPassenger(pax)}
          displayCabinClass={hasCabinClass}
          noIcon={hasCabinClass}
        />
      )}
      renderContentSheetRight={hasCabinClass && cabinClass ? drawClass(cabinClass) : undefined}
    />
  );
}
