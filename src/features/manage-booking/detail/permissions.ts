import type { RemoteParameters } from '@/core/airline/parameters';
import { isOwing } from '@/state/myBooking/allowance';
import type { ReservationView } from '@/state/myBooking/types';

/** What the airline has switched on. */
export interface MmbSettings {
  featureMmb?: RemoteParameters['feature_mmb'];
  featureExtraBottomTabs: RemoteParameters['feature_extra_bottom_tabs'];
  featureRestrictedBookingStatuses?: RemoteParameters['feature_restricted_booking_statuses'];
}

type Judged = Pick<
  ReservationView,
  | 'hasRestrictedBookingStatus'
  | 'isMmbAllowed'
  | 'isOciAllowed'
  | 'remainingAmount'
  | 'journeys'
  | 'bookingInformation'
>;

/** Which actions the detail of a reservation offers. */
export interface MmbPermissionRules {
  editJourneyEnabled: boolean;
  checkInEnabled: boolean;
  buyAncillariesEnabled: boolean;
  payNowEnabled: boolean;
  /** Whether the reservation isn't paid yet: until then the actions are in their place but can't be pressed. */
  balanceDue: boolean;
}

/**
 * Finds out what the detail of a reservation offers. The older API says nothing about agencies: its reservations can be checked
 * in, and count as not allowed for all else.
 */
export function mmbPermissionRules(reservation: Judged, settings: MmbSettings): MmbPermissionRules {
  const { featureMmb, featureExtraBottomTabs, featureRestrictedBookingStatuses: restricted } = settings;
  const { enabled: hasTabs, tabs = {} } = featureExtraBottomTabs;
  const isMmbOn = (featureMmb?.enabled ?? true) && (!hasTabs || Boolean(tabs.MyBooking));
  const isRestricted = Boolean(restricted?.enabled && reservation.hasRestrictedBookingStatus);
  const allows = (flow: 'mmbEnabled' | 'ociEnabled' | 'payment') =>
    !isRestricted || Boolean(restricted?.[flow]);

  const canManage = isMmbOn && allows('mmbEnabled') && Boolean(reservation.isMmbAllowed);
  return {
    editJourneyEnabled: canManage && Boolean(featureMmb?.editJourneys),
    checkInEnabled:
      Boolean(hasTabs && tabs.CheckIn) && allows('ociEnabled') && reservation.isOciAllowed !== false,
    buyAncillariesEnabled: Boolean(hasTabs) && canManage && Boolean(featureMmb?.editSeatsAndAncillaries),
    payNowEnabled: allows('payment') && Boolean(reservation.isMmbAllowed),
    balanceDue: isOwing(reservation),
  };
}
