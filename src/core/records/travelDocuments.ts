import { App } from '../airline/app';
import { parseDate, parseDay } from '../dates';
import { anyText, givenKey, or, type Read, record, type Shape, words } from '../shapes';
import { gender, title } from './people';
import { recordsOf } from './reading';
import { type CodedPlace, type DestinationAddress, place } from './travellers';

/** A date as forms write it. The serverless API sends days as "YYYY-MM-DD", the older one sends them as forms do. */
const formDate: Shape<string> = (received) => {
  const said = anyText(received);
  return (parseDay(said) ?? parseDate(said, App.defaultDateFormat))?.format(App.defaultDateFormat);
};

const documentAsInForms = record(
  {
    travelDocumentType: record({ key: anyText, value: words }, { label: anyText }),
    /** "DD/MM/YYYY", as all dates of forms. */
    birthDate: or<string | null>(formDate, null),
    expiryDate: or<string | null>(formDate, null),
    nationCountry: or<CodedPlace | null>(place, null),
    issuingCountry: or<CodedPlace | null>(place, null),
    number: words,
    issuingCity: words,
  },
  {
    firstName: anyText,
    middleName: anyText,
    lastName: anyText,
    issuingDate: anyText as Shape<string | null>,
    /** Set for documents that the reservation system has stored. */
    key: givenKey,
    timestamp: anyText,
  },
);
export type TravelDocument = Read<typeof documentAsInForms>;

const documentAsStored = record({ documentType: record({ code: anyText }, { name: anyText }) });

const travelDocument: Shape<TravelDocument> = (received) => {
  const stored = documentAsStored(received);
  if (!stored) return documentAsInForms(received);
  const { documentType, documentInformation, ...rest } = stored as typeof stored & {
    documentInformation?: object;
  };
  const travelDocumentType = { key: documentType.code, value: documentType.name };
  return documentAsInForms({ travelDocumentType, ...documentInformation, ...rest });
};

/** What travellers have told about themselves; its members have the names of a profile, or of a form. */
export const travelDetails = record(
  { documents: recordsOf(travelDocument) },
  {
    ...{ key: givenKey, title, gender, nationCountry: place, residentCountry: place },
    ...{ firstName: anyText, name: anyText, middleName: anyText, lastName: anyText, surName: anyText },
  },
);

export interface AdvancePassengerInformation {
  knownPassengerNumber?: string;
  redressNumber?: string;
  documents?: TravelDocument[];
  nationCountry?: CodedPlace;
  residentCountry?: CodedPlace;
  destinationAddress?: DestinationAddress;
}
