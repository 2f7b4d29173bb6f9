import { App } from '@/core/airline/app';
import { parseDate } from '@/core/dates';
import type { TravelDocument } from '@/core/records/travelDocuments';

/** The reservation system needs some date, also where the traveller gave none. */
export const NO_DATE = '1970-01-01';

/** A date as a form writes it for travellers, in the form that the backends read. */
export const toWireDate = (date: string | null | undefined) =>
  parseDate(date, App.defaultDateFormat)?.format(App.yearMonthDateFormat);

export const transformServerlessTravelDocumentsRequestData = (documents: readonly TravelDocument[]) =>
  documents.map(({ travelDocumentType, key, timestamp, birthDate, expiryDate, ...information }) => ({
    documentType: { code: travelDocumentType.key, name: travelDocumentType.value },
    documentInformation: {
      ...information,
      birthDate: toWireDate(birthDate) ?? NO_DATE,
      expiryDate: toWireDate(expiryDate) ?? NO_DATE,
    },
    key,
    timestamp,
  }));
