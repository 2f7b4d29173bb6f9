import { orderAirportVN } from '@/app/core/constants/aliases';
import { App } from '@/app/core/constants/app';
import { convertIso2ToIso3CountryCode, countriesToIos2 } from '@/app/core/constants/countries';
import { getParam } from '@/app/core/facade';
import type { AirportGroup, AirportRecord } from '@/app/core/records/reference';
import { SETTING } from '@/app/core/settings';
import { flag, listOf, number, record, text } from '@/app/core/shapes';
import { on, onRequest } from '../effects';
import { callForRecords, path, query } from '../http';
import { positionIn } from '../main/order';
import { setDepartureMyBooking, setEditFlight, swapTripMyBooking } from '../myBooking/actions';
import { requestAppBoot, setLang } from '../sharedActions';
import {
  airport_fail,
  airport_ok,
  arrival_fail,
  arrival_ok,
  getArrivalByDepartureCode,
  setDeparture,
  setTrip,
} from './actions';

interface ServerAirport {
  code: string;
  countryId?: string;
  name: string;
  latitude: number;
  longitude: number;
  createdAt?: string;
  isActive: boolean;
  localizedInfo?: {
    languageCode: string;
    languageName: string;
    languageDescription?: string;
    checkInLink?: string;
  }[];
}

/** The older API's form, in which the entry in the given language comes first, and once more in its own place. */
const toAirportRecord =
  (language: string) =>
  (airport: ServerAirport): Partial<AirportRecord> => {
    const names = (airport.localizedInfo ?? []).map((info) => ({
      languageCode: info.languageCode,
      airportLanguageName: info.languageName,
      airportLanguageDescription: info.languageDescription,
      airportCheckInLink: info.checkInLink,
    }));
    const preferred = names.filter(({ languageCode }) => languageCode === language).slice(0, 1);
    return {
      airportID: airport.code,
      countryID: airport.countryId,
      airportName: airport.name,
      airportLanguages: [...preferred, ...names],
      airportLatitude: airport.latitude,
      airportLongitude: airport.longitude,
      airportCreatedAt: airport.createdAt,
      airportDeleted: airport.isActive === false,
    };
  };

const airport = record(
  { airportID: text },
  {
    airportName: text,
    countryID: text,
    airportLanguages: listOf(
      record(
        { languageCode: text, airportLanguageName: text },
        { airportLanguageDescription: text, airportCheckInLink: text },
      ),
    ),
    airportLatitude: number,
    airportLongitude: number,
    airportCreatedAt: text,
    airportDeleted: flag,
  },
);

/** Without a name it is known by its code; without a place it is near nobody. */
function readAirport(received: unknown): AirportRecord | undefined {
  const found = airport(received);
  return (
    found && {
      ...found,
      airportName: found.airportName || found.airportID,
      airportLanguages: found.airportLanguages ?? [],
      airportLatitude: found.airportLatitude ?? Number.NaN,
      airportLongitude: found.airportLongitude ?? Number.NaN,
    }
  );
}

function countryCodeOf(countryID: string | undefined): string {
  const { unspecifiedCountryAirportCode } = App;
  if (!countryID) {
    return convertIso2ToIso3CountryCode(SETTING.defaultCountry) ?? unspecifiedCountryAirportCode;
  }
  return Object.hasOwn(countriesToIos2, countryID) ? countryID : unspecifiedCountryAirportCode;
}

/** Puts airports in display order, the airline's favourites first, and adds what lists and searches read. */
function sortAirportList(airports: AirportRecord[]): AirportRecord[] {
  const position = positionIn(getParam('order_airport_child_group_main') ?? orderAirportVN);
  return [...airports]
    .sort(
      (a, b) =>
        position(a.airportID.toUpperCase()) - position(b.airportID.toUpperCase()) ||
        a.airportName.localeCompare(b.airportName),
    )
    .map((airport) => ({
      ...airport,
      airportF: `${airport.airportName} ${airport.airportID}`,
      airportName: airport.airportLanguages[0]?.airportLanguageName || airport.airportName,
      country: { countryCode: countryCodeOf(airport.countryID) },
    }));
}

const loadDepartures = onRequest(
  [requestAppBoot, setLang],
  async (_, { getState }) => {
    if (!getState().system.language) return undefined;
    const airports = await callForRecords({
      sls: '/mobile/airports',
      adapt: toAirportRecord(getState().system.language),
      api: '/api/airport/departure',
      read: readAirport,
    });
    const group: AirportGroup = { title: 'airports', list: sortAirportList(airports), key: 'departure' };
    return airport_ok({ data: [group] });
  },
  airport_fail,
);

/** Reservations know their airports by `code`, the search form by `airportID`. */
type ChosenAirport = { airportID?: string; code?: string } | null | undefined;

const loadArrivals = onRequest(
  [setDeparture, setTrip, getArrivalByDepartureCode, setDepartureMyBooking, setEditFlight, swapTripMyBooking],
  async ({ payload }, { getState }) => {
    const from: ChosenAirport = payload?.from;
    const departureID = from?.airportID || from?.code;
    if (!departureID) return undefined;
    const airports = await callForRecords({
      sls: `/mobile/airports${query({ departureAirport: departureID })}`,
      adapt: toAirportRecord(getState().system.language),
      api: path`/api/airport/arrival/${departureID}`,
      read: readAirport,
    });
    const group: AirportGroup = {
      title: 'airports',
      departureID,
      list: sortAirportList(airports),
      key: airports.map(({ airportID }) => airportID).join(''),
    };
    return arrival_ok({ data: [group] });
  },
  arrival_fail,
);

/** Another language names them anew, too. */
const loadArrivalsAgain = on(airport_ok, (_, { getState, dispatch }) => {
  const { from } = getState().booking;
  if (from) dispatch(getArrivalByDepartureCode({ from }));
});

export const airportEffects = [loadDepartures, loadArrivals, loadArrivalsAgain];
