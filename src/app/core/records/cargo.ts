import { anyFlag, anyText, partial } from '../shapes';

/** Something that has happened to a parcel. */
export const readCargoEvent = partial({
  dataline: partial({ data: anyText }),
  dateofaction: anyText,
  /** Keeps groups of events apart. */
  isNewSpace: anyFlag,
});
