import { account } from './account';
import { boardingPasses } from './boardingPasses';
import { booking } from './booking';
import { checkIn } from './checkIn';
import { forms } from './forms';
import { frame } from './frame';
import { home } from './home';
import { manageBooking } from './manageBooking';
import { names } from './names';
import { ownNames } from './ownNames';
import { payment } from './payment';
import { preferences } from './preferences';
import { refusals } from './refusals';
import { search } from './search';
import { services } from './services';
import type { TextTable } from './text';
import { travelInformation } from './travelInformation';

/**
 * The texts of each area. Every airline's dictionary has these keys, and maybe no others: a new text of the app is one
 * that it brings itself.
 */
export const areas: Record<string, TextTable> = {
  account,
  boardingPasses,
  booking,
  checkIn,
  forms,
  frame,
  home,
  manageBooking,
  names,
  payment,
  preferences,
  search,
  services,
  travelInformation,
};

export const promised: TextTable = Object.assign({}, ...Object.values(areas));

/** All texts of this airline, with those that no other has. */
export const dictionary: TextTable = { ...promised, ...ownNames, ...refusals };
