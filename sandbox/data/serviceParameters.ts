/*
 * Builds one plain object of settings from literal values and from the flight, fare, extra and
 * seat data, so that those parts follow the data when it changes. `serviceParameters` lays out the
 * whole; `service` and `seatKind` fill in the fields that the entries of a list share, while
 * `freeBags` and `regionalSeatMap` work out their parts from the imported tables. Nothing is kept
 * between calls: each call computes everything anew, and `origin` affects the picture addresses
 * alone.
 */
import { regional } from '../flights/aircraft';
import { fareFamilies } from '../flights/fareFamilies';
import { extras, isFreeBag } from '../services/extras';
import { seatMapKeyOf } from '../services/seatMaps';
import { exitRows, seatsOf } from '../services/seats';

/** The parameters of the lists of services and of the seat maps. */
export function serviceParameters(origin: string): Record<string, unknown> {
  // Adds its own slash after `origin`, so `origin` has to come without one at its end.
  const picture = (name: string) => `${origin}/pictures/${name}`;
  // Some entries are tied together by their text. A `customBannerKey` such as 'petInCabin_banner'
  // is also a key of `base_ancillary_item_images`, so the two must be renamed together.
  // `fare_support_priority` holds the words 'true' and 'false', not booleans: a family with cabin
  // 'C' gets 'true'. The regional seat map is spread last, so its entries would replace earlier
  // ones of the same name.
  return {
    ancillary_services_definition: [
      service('CardSeat', picture('icon-seat.png')),
      service('Baggage', picture('icon-bag.png'), {
        customAncillaryItemIcon: {
          'your-free-bag-20kg': picture('bag-20.jpg'),
          'your-free-bag-30kg': picture('bag-30.jpg'),
          'checked-bag-20kg': picture('bag-20.jpg'),
          'checked-bag-30kg': picture('bag-30.jpg'),
          'checked-bag-40kg': picture('bag-40.jpg'),
        },
      }),
      service('Meals', picture('icon-meal.png'), { displayType: 'meal' }),
      service('Priority', picture('icon-priority.png')),
      service('Bus', picture('icon-shuttle.png')),
      service('Pet in Cabin', picture('icon-pet.png'), { customBannerKey: 'petInCabin_banner' }),
      service('Sports Equipment', picture('icon-sports.png'), {
        customBannerKey: 'sportEquipment_banner',
        customAncillaryItemIcon: {
          bicycle: picture('icon-bicycle.png'),
          'golf-bag': picture('icon-golf.png'),
        },
      }),
      service('CardInsurance', picture('icon-insurance.png'), { enabledInOCI: false }),
    ],
    base_ancillary_item_images: {
      petInCabin_banner: picture('service-pet.jpg'),
      sportEquipment_banner: picture('offer-1.jpg'),
    },
    should_show_ancillary_selection_icon: 'true',
    configs_same_choice_suggestion_popup: { enabled: true },
    feature_insurance_opt_in: { enabled: false },

    // Baggage
    default_baggage_fareclasses: freeBags(),
    configs_ancillary_items_sort_order: {
      enabled: true,
      default: {
        letterStartItemSortOrder: 'ASC',
        numberStartItemSortOrder: 'ASC',
        showNumberStartItemOnTop: false,
      },
      baggage: { priorityItems: ['your-free-bag-20kg', 'your-free-bag-30kg'] },
    },
    icon_luggage: { basicLuggage: picture('icon-bag.png'), overLuggage: picture('icon-bag.png') },

    fare_support_priority: Object.fromEntries(
      fareFamilies.map(({ identifier, cabin }) => [identifier, String(cabin === 'C')]),
    ),

    // Seats
    configs_seat_definitions: [
      seatKind('standard_seat', 'seat_standard', '#0E8AA0'),
      seatKind('bulkhead_front', 'seat_high_class', '#0B5F66'),
      seatKind('emergency_exit', 'seat_wide_legs', '#FF7A59'),
      seatKind('limited_recline', 'front_row_seats', '#7FC4CE'),
      seatKind('selected_seat', 'seat_selected', '#F9A51A'),
      seatKind('unavailable', 'seat_unavailable', '#D1D3D4'),
      // A taken seat looks like any other that can't be had, so one entry in the legend is enough.
      seatKind('has_people', 'there_were_people', '#D1D3D4', false),
    ],
    configs_seatmap_layout: {
      seatMapMarginPercentage: { top: 0, right: 4, bottom: 4, left: 4 },
      seatLegendsMarginPercentage: { top: 2, right: 4, bottom: 2, left: 4 },
      showSeatIdentifierHeader: true,
      showSeatRowNumber: true,
      showSeatCellInfo: false,
      numberOfSeatLegendItemsPerRow: 3,
    },
    feature_view_only_seat_map: { enabled: true },
    feature_infant_on_seat_map: { enabled: true, showInfantsSeats: true },
    feature_seat_zone_availability: { enabled: true, lookUpParameter: 'seat_zones' },
    // Only adults with both hands free may sit at an exit, to open it.
    seat_zones: [
      {
        rows: exitRows,
        passengerAccessCriteria: [
          { key: 'key', criteria: ['adult'] },
          { key: 'lap', criteria: [] },
        ],
      },
    ],
    ...regionalSeatMap(),
  };
}

/** A service as the lists show it; one that the flights don't offer stays there in grey. */
function service(key: string, uri: string, rest: Record<string, unknown> = {}) {
  // The title comes from the key in lower case with underscores for spaces: 'Pet in Cabin' gives
  // 'ancillary_item_card_title_pet_in_cabin', while 'CardSeat' has no space and ends in
  // 'cardseat'. `rest` is spread last so that a service can override a default, as CardInsurance
  // does with `enabledInOCI: false`.
  return {
    key,
    name: key,
    title: `ancillary_item_card_title_${key.toLowerCase().replaceAll(' ', '_')}`,
    uri,
    subTitle: true,
    maskedIfNotAvailable: true,
    enabledInBooking: true,
    enabledInMMB: true,
    enabledInOCI: true,
    ...rest,
  };
}

/** Keys of the free bag that the app chooses for everybody, by fare family. */
function freeBags(): Record<string, string> {
  // Each free bag gives one pair for every fare family whose code occurs in its `fares`. A bag
  // without `fares` falls back to an empty text, which contains no code of one letter or more, so
  // it adds nothing. If two bags name the same family, the later one in `extras` wins, because
  // `Object.fromEntries` keeps the last value of a key.
  return Object.fromEntries(
    extras
      .filter(isFreeBag)
      .flatMap(({ key, fares = '' }) =>
        fareFamilies.filter(({ code }) => fares.includes(code)).map(({ identifier }) => [identifier, key]),
      ),
  );
}

/**
 * One colour fills all three places of `colors`, and `inLegends` sets both legend flags, so the
 * two legends can't differ.
 */
function seatKind(key: string, legendName: string, color: string, inLegends = true) {
  return {
    key,
    legendName,
    colors: [color, color, color],
    displayedInSeatLegends: inLegends,
    displayedInOciSeatLegends: inLegends,
  };
}

/** What the seat maps of the regional aircraft leave out: where its aisle and its exits are. */
function regionalSeatMap(): Record<string, unknown> {
  const seats = seatsOf(regional);
  const exits = seats.filter(({ kind }) => kind === 'exit').map(({ name }) => [name, 'emergencyExit']);
  // One number per seat, with many repeats, which do no harm since only the lowest and highest are
  // used. There must be at least one seat: `Math.min()` of nothing is Infinity.
  const rows = seats.map(({ row }) => row);
  // Both names are made from the aircraft's identifier, so they change with it.
  return {
    [`${regional.identifier}_seat_define`]: Object.fromEntries(exits),
    [`configs_${regional.identifier}_aisle`]: [
      {
        seatMapKey: seatMapKeyOf(regional),
        aisleConfigs: [
          {
            from_row: Math.min(...rows),
            to_row: Math.max(...rows),
            aisle_columns: [{ seatIdentifier: 'C', aisleWidth: 1 }],
            showSeatRowNumber: true,
          },
        ],
      },
    ],
  };
}
