import { useCallback, useMemo, useState } from 'react';
import type { Day } from '@/core/dates';
import { getParam } from '@/core/facade';
import { showAlert } from '@/core/messages';
import type { MoneyFormatter } from '@/core/money';
import type { FareOption, TravelOption } from '@/core/records/flights';
import { translate } from '@/core/texts/translation';
import { useOnceSeen } from '@/core/useWhileSeen';
import { lowestFare } from '@/state/booking/buyableFares';
import type { TravelOptionCalendar } from '@/state/booking/types';
import { useAppSelector, useAppStore } from '@/state/hooks';
import { Loaded } from '@/ui/Loaded';
import { Notice } from '@/ui/Notice';
import { CardFlight } from './CardFlight';
import { findFamiliesOnSale } from './fares';
import type { FlightDirection } from './flightDirection';
import { keyOf, TravelOptionList } from './TravelOptionList';
import { useFlightEvents } from './useFlightEvents';
import { useMissingDay, usePresentDay } from './useMissingDay';

interface Props {
  direction: FlightDirection;
  calendar: TravelOptionCalendar;
  /** The day whose flights these are. */
  day: Day;
  money: MoneyFormatter;
  /** Why a flight can't follow the one that was chosen before: the key of a text. */
  whyNot: (option: TravelOption) => string | undefined;
}

/** The flights of one day with their fares, and the rules for choosing one. */
export function DayFlightList({ direction, calendar, day, money, whyNot }: Props) {
  const { getState, dispatch } = useAppStore();
  const options = calendar.data[day];
  const { hasFailed, retry } = useMissingDay(direction, day, !options);
  usePresentDay(direction, day);
  const chosen = useAppSelector(direction.chosenOf);
  const booked = useAppSelector((state) => direction.bookedOf?.(state));
  const events = useFlightEvents(direction);
  const fitting = useMemo(() => options?.filter((option) => !whyNot(option)) ?? [], [options, whyNot]);
  const bestDeal = useMemo(() => lowestFare(fitting), [fitting]);
  const familiesOnSale = useMemo(
    () =>
      direction.filterFare
        ? undefined
        : findFamiliesOnSale(calendar, direction.searchOf?.(getState())?.cabinClass),
    [direction, calendar, getState],
  );

  const [openedKey, setOpenKey] = useState(() => chosen && keyOf(chosen.flight));
  const [opensFirst] = useState(() => getParam('feature_show_first_fare_families_default')?.enabled);
  // The first flight may stand open from the start, unless the day is still on its way.
  const first = opensFirst ? options?.[0] : undefined;
  const openKey = openedKey ?? (first && keyOf(first));

  useOnceSeen(() => options?.length && events?.seen(options), [options, events]);

  const refuse = useCallback(
    (option: TravelOption) => {
      const why = whyNot(option);
      if (why) showAlert(translate(why));
      return Boolean(why);
    },
    [whyNot],
  );

  const open = useCallback(
    (option: TravelOption) => {
      events?.opened(option);
      if (!refuse(option)) setOpenKey(keyOf(option));
    },
    [events, refuse],
  );

  function whyEmpty([anyOption]: readonly TravelOption[]): string {
    const why = anyOption && whyNot(anyOption);
    return why ? translate(why) : (direction.whyNone?.(getState(), day) ?? translate('no_fight'));
  }

  const choose = useCallback(
    (option: TravelOption, fare: FareOption) => {
      // An option can stand open without having been pressed, so the rule about the flight before holds here, too.
      if (refuse(option)) return;
      events?.chosen(option, fare);
      setOpenKey(keyOf(option));
      const indexTab = calendar.keys.indexOf(day);
      dispatch(direction.choose({ key: fare.bookingKey, flight: option, fareOption: fare, indexTab }));
    },
    [events, refuse, calendar.keys, day, dispatch, direction],
  );

  return (
    <Loaded data={options} problem={hasFailed ? translate('error_try_again') : undefined} onRetry={retry}>
      {(options) =>
        fitting.length ? (
          <TravelOptionList
            options={options}
            openKey={openKey}
            renderOption={(option) => (
              <CardFlight
                option={option}
                isOpen={keyOf(option) === openKey}
                chosenKey={chosen?.key}
                bestDeal={bestDeal}
                booked={booked}
                money={money}
                isReturn={direction.isReturn}
                familiesOnSale={familiesOnSale}
                onOpen={open}
                onChoose={choose}
              />
            )}
          />
        ) : (
          <Notice icon="up_plane" text={whyEmpty(options)} />
        )
      }
    </Loaded>
  );
}
