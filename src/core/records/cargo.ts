import { anyFlag, anyText, partial } from '../shapes';
import { recordsOf } from './reading';

/** Something that has happened to a parcel. */
const event = partial({
  dataline: partial({ data: anyText }),
  dateofaction: anyText,
  /** Keeps groups of events apart. */
  isNewSpace: anyFlag,
});

export const readCargo = partial({ trackItems: recordsOf(event) });
