// Imported rather than required, so that tests in plain Node can load whoever names a picture.

import { Platform } from 'react-native';
import splashScreenBackground from './bg_splash.png';
import arrowRight from './common/arrow_right.png';
import dottedLine from './common/dotted_line.png';
import homeIcon from './common/home.png';
import serviceBaggageIcon from './common/ic_baggage.png';
import downloadIcon from './common/ic_download.png';
import expandSquareIcon from './common/ic_expand_square.png';
import planesIcon from './common/ic_flight_round_trip.png';
import serviceMealsIcon from './common/ic_meals.png';
import serviceMediaIcon from './common/ic_media.png';
import servicePriorityCheckInIcon from './common/ic_priority_checkin.png';
import seatBaseIcon from './common/ic_seat_base.png';
import serviceSeatsIcon from './common/ic_seats.png';
import serviceDefaultIcon from './common/ic_service_default.png';
import planeIcon from './common/iconFlight.png';
import mapMarkerIcon from './common/map_marker.png';
import menuIcon from './common/menu.png';
import planeTabIcon from './common/plane.png';
import sliderIcon from './common/slider.png';
import suitcaseIcon from './common/suitcase.png';
import userIcon from './common/user_icon.png';
import logoAirline from './logo_airline.png';
import logoAirlineColor from './logo_airline_color.png';

/**
 * One table of pictures, so that a screen names a key and not a file. Two keys may share a
 * picture: `primaryIcon` is the same as `planeIcon`, and a new file for the plane changes both.
 * The values are what the bundler makes of each import, except for `logoAirline` in a browser,
 * which is an address from the root of the site. The site has to serve the logo there, and since
 * such a source doesn't bring its size along, whoever draws it should set width and height. The
 * platform is asked once, when the module loads.
 */
export const Images = {
  expandSquareIcon,
  downloadIcon,
  planeIcon,
  primaryIcon: planeIcon,
  planesIcon,
  homeIcon,
  mapMarkerIcon,
  menuIcon,
  planeTabIcon,
  sliderIcon,
  suitcaseIcon,
  userIcon,
  arrowRight,
  seatBaseIcon,
  dottedLine,
  serviceDefaultIcon,
  serviceSeatsIcon,
  serviceBaggageIcon,
  serviceMealsIcon,
  serviceMediaIcon,
  servicePriorityCheckInIcon,
  // A browser has it already: its page shows the same picture before the app does.
  logoAirline: Platform.OS === 'web' ? { uri: '/logo.svg' } : logoAirline,
  logoAirlineColor,
  splashScreenBackground,
};
