import type { UnknownAction } from '@reduxjs/toolkit';
import { useMemo } from 'react';
import type { AirportRecord } from '@/core/records/reference';
import { translate } from '@/core/texts/translation';
import { namesOf } from '@/features/common/airports/airportLists';
import { getArrivalByDepartureCode } from '@/state/booking/actions';
import { useAppDispatch, useAppSelector } from '@/state/hooks';
import { Autocomplete } from '@/ui/fields/Autocomplete';
import { ChoiceRow } from '../ChoiceRow';
import { useAirport } from '../destinations/useAirport';

const labelOf = ({ airportName, airportID }: AirportRecord) => `${airportName} - ${airportID}`;

const toItems = (airports: readonly AirportRecord[] = []) =>
  airports.map((airport) => ({
    label: labelOf(airport),
    value: airport.airportID,
    names: namesOf(airport),
  }));

interface FieldProps {
  icon: string;
  title: string;
  airports?: readonly AirportRecord[];
  /** Asks for the airports when there are none. */
  request?: () => UnknownAction;
  value?: string;
  onChange: (code: string | undefined) => void;
  disabled?: boolean;
}

function AirportField({ icon, title, airports, request, value, onChange, disabled }: FieldProps) {
  const items = useMemo(() => toItems(airports), [airports]);
  // The search form at home may have put the airports of its own route in the place of `airports`. The chosen one then has its
  // name from the departures, or only its code where no trip begins there.
  const chosen = useAirport(value);
  return (
    <Autocomplete
      data={items}
      request={request}
      defaultValue={value}
      isSearch
      placeholder={title}
      valueChange={(code) => {
        if (code !== value) onChange(code);
      }}
      renderBase={(open, _close, text, clear) => (
        <ChoiceRow
          icon={icon}
          title={title}
          value={text || (chosen ? labelOf(chosen) : value)}
          disabled={disabled}
          onPress={open}
          onClear={clear}
        />
      )}
    />
  );
}

interface PickerProps {
  value?: string;
  onChange: (code: string | undefined) => void;
}

/** Where the flight leaves. Choosing it brings the airports that can be reached from there. */
export function FlightStatusDeparturePicker({ value, onChange }: PickerProps) {
  const dispatch = useAppDispatch();
  const airports = useAppSelector(({ booking }) => booking.departures[0]?.list);

  function choose(code: string | undefined) {
    if (code) dispatch(getArrivalByDepartureCode({ from: { airportID: code } }));
    onChange(code);
  }

  return (
    <AirportField
      icon="planes_gray"
      title={translate('from')}
      airports={airports}
      value={value}
      onChange={choose}
    />
  );
}

interface ArrivalProps extends PickerProps {
  /** Where the flight leaves. Without it there is nowhere to arrive. */
  from?: string;
}

export function FlightStatusArrivalPicker({ from, ...field }: ArrivalProps) {
  // The search form keeps the arrivals of its own route in the same list.
  const reached = useAppSelector(({ booking }) =>
    booking.arrivals.find(({ departureID }) => departureID === from),
  );
  return (
    <AirportField
      icon="location"
      title={translate('to')}
      airports={reached?.list}
      request={() => getArrivalByDepartureCode({ from: { airportID: from ?? '' } })}
      disabled={!from}
      {...field}
    />
  );
}
