import type { ComponentProps, ReactNode } from 'react';
import { type AnyNavigation, NavigationService } from '@/core/navigation/navigation';
import { TitleValueField } from '@/features/common/calendar/TitleValueField';

interface Props extends Omit<ComponentProps<typeof TitleValueField>, 'onPress'> {
  /** The picker that opens. What is chosen there comes back through the store. */
  nameRoute: 'FormDepartureArrivalBooking' | 'FormDepartureArrivalMyBooking';
  departure: boolean;
  disableOriginAirport?: boolean;
  disableDestinationAirport?: boolean;
  navigation?: AnyNavigation;
  /** Draws something in place of the field, and then nothing opens. */
  renderBase?: () => ReactNode;
}

/** The field for the airport at one end of a search. */
export function AirportPickerField({
  nameRoute,
  departure,
  disableOriginAirport,
  disableDestinationAirport,
  navigation,
  renderBase,
  ...field
}: Props) {
  if (renderBase) return renderBase();
  const choice = { departure, disableOriginAirport, disableDestinationAirport };
  return (
    <TitleValueField
      // Behind a long name the code would be lost, which tells two airports of a city apart.
      numberOfLines={2}
      {...field}
      onPress={() => NavigationService.navigate(nameRoute, choice, navigation)}
    />
  );
}
