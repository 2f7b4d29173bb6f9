import { App } from '@/core/airline/app';
import { getParam } from '@/core/facade';
import { textOr } from '@/core/texts/translation';
import { BookingType } from '@/core/trips';
import { useAppSelector } from '@/state/hooks';

export function useCabinClassName() {
  const classes = useAppSelector(({ main }) => main.cabinClasses);
  const described = (code: string) => classes?.find((known) => known.code === code)?.description;
  return (code: string) => textOr(`cabin_class_${code}`, described(code) ?? code);
}

/** Whether one class holds for the whole trip. The airline may let each journey have its own. */
export function checkIfFlightTypeHasCabinClassSelector(type: BookingType): boolean {
  const ownClass = getParam('feature_different_cabin_class_for_each_journey');
  if (!ownClass?.enabled) return true;
  if (type === BookingType.RoundTrip) return !ownClass.roundTrip;
  return type === BookingType.OneWay || !ownClass.multiCity;
}

/** Where the search form lets the traveller choose a class: in a box of its own, or among the passengers. */
export function cabinClassPlace(type: BookingType): 'ownBox' | 'passengers' | undefined {
  const { enabled, hidden, combinedWithPassengersSelector } = App.configsCabinClassSelector;
  if (!enabled || hidden || !checkIfFlightTypeHasCabinClassSelector(type)) return undefined;
  return combinedWithPassengersSelector ? 'passengers' : 'ownBox';
}
