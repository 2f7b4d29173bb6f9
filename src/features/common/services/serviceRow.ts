import { App } from '@/core/airline/app';
import type { AncillaryServiceDefinition } from '@/core/airline/parameters';
import type { FareOption, TravelOption } from '@/core/records/flights';
import type { AncillaryItem, AncillaryOption } from '@/core/records/services';
import { toUpperCaseFirst } from '@/core/text';
import { createCheckFareFlight, type FareFlags } from '@/state/booking/fareFlags';
import type { JourneyView } from '@/state/myBooking/types';
import type { AncillaryGroups, TripKey } from '@/state/service/types';

/** A flight that services are chosen for: just chosen itself, or part of a reservation. */
export interface ServiceFlight {
  key: string;
  flight: TravelOption | JourneyView;
  fareOption: Pick<FareOption, 'bookingKey' | 'fareType'>;
}

/** Whether a flight has left: one of a reservation may have, one that is just chosen hasn't. */
export const hasLeft = (way: ServiceFlight | null | undefined): boolean =>
  Boolean(way && 'wasDeadline' in way.flight && way.flight.wasDeadline);

/** What services need of a passenger, whether they come from a form or from a reservation. */
export interface ServicePassenger {
  /** The key of the passenger type. */
  key: string;
  /** The passenger's key, which only those of a reservation have. */
  passengerKey?: string;
  name: string;
  middleName?: string;
  surName: string;
  /** The type of whom somebody of a reservation carries. */
  lap?: string;
  isMultiCityBooking?: boolean;
}

/** The ways of a reservation on which the passengers already hold a service. */
export interface HeldOnTrips {
  departureCheck: boolean;
  returnCheck: boolean;
}

/** A service as the lists offer it for the chosen flights. */
export interface ServiceRow extends AncillaryServiceDefinition {
  hasDepart: boolean;
  hasReturn: boolean;
  departureFlightFare: FareFlags;
  arrivalFlightFare: FareFlags;
  /** Whether it can be chosen; a row that can't be stays in the list in grey. */
  show: boolean;
  /** The key of the text that says why it can't be chosen, where that isn't up to the flights. */
  refusal?: string;
  ancillaryCategory?: AncillaryItem['ancillaryCategory'];
  /** Whether the fare includes some of it. */
  hasPackageItem: boolean;
  checkChooseAncillary?: HeldOnTrips;
  checkChooseSeats?: HeldOnTrips;
}

type Offers = Partial<Record<TripKey, AncillaryGroups>>;

/** What a trip's fare includes of a service. */
export const includedItems = (offer: AncillaryGroups | undefined, category: string): AncillaryOption[] =>
  (offer?.free?.PackageItems ?? []).filter(
    ({ ancillaryItem }) => ancillaryItem.ancillaryCategory.name === category,
  );

function offeredItems(offer: AncillaryGroups | undefined, category: string): AncillaryOption[] {
  const items = offer?.categories[category] ?? [];
  return items.length ? items : includedItems(offer, category);
}

interface ChosenFlights {
  departureFlight?: Pick<ServiceFlight, 'fareOption'> | null;
  arrivalFlight?: Pick<ServiceFlight, 'fareOption'> | null;
}

/** The services that the flights offer, and those that the airline shows in any case. */
export function listServiceRows(
  definitions: readonly AncillaryServiceDefinition[],
  offers: Offers,
  { departureFlight, arrivalFlight }: ChosenFlights,
): ServiceRow[] {
  const departureFlightFare = createCheckFareFlight(departureFlight);
  const arrivalFlightFare = createCheckFareFlight(arrivalFlight);

  return definitions.flatMap((definition) => {
    const category = toUpperCaseFirst(definition.key);
    const departure = offeredItems(offers.departureFlight, category);
    const arrival = offeredItems(offers.arrivalFlight, category);
    const hasDepart = departure.length > 0;
    const hasReturn = arrival.length > 0;
    // Whether there are seats to choose from is only known once their card is open.
    const show = definition.key === App.keyCardService.CardSeat || hasDepart || hasReturn;
    if (!show && !definition.maskedIfNotAvailable) return [];

    const { ancillaryCategory } = (departure[0] ?? arrival[0])?.ancillaryItem ?? {};
    const hasPackageItem = [offers.departureFlight, offers.arrivalFlight].some(
      (offer) => includedItems(offer, category).length > 0,
    );
    return [
      {
        ...definition,
        hasDepart,
        hasReturn,
        departureFlightFare,
        arrivalFlightFare,
        show,
        ancillaryCategory,
        hasPackageItem,
      },
    ];
  });
}
