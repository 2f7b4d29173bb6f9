import { account } from './account';
import { boardingPasses } from './boardingPasses';
import { booking } from './booking';
import { checkIn } from './checkIn';
import { forms } from './forms';
import { frame } from './frame';
import { home } from './home';
import { manageBooking } from './manageBooking';
import { names } from './names';
import { payment } from './payment';
import { preferences } from './preferences';
import { search } from './search';
import { services } from './services';
import { stories } from './stories';
import type { TextTable } from './text';
import { travelInformation } from './travelInformation';

/** Every area's texts. A key stands in one area only. */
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
  stories,
  travelInformation,
};

export const dictionary: TextTable = Object.assign({}, ...Object.values(areas));
