/*
 * Describes the check-in pages, from finding a booking to the boarding pass. Nearly all content is
 * left to the app's modules; only the note on the first page and the notice on prohibited items
 * are supplied from here.
 */
import { type Page, page, textSlot } from '../page';
import { prohibitedItemsAtCheckIn } from './prohibitedItems';

/**
 * A module with a single article, in English and Vietnamese. It is placed after the 'CheckIn'
 * module.
 */
const note = textSlot('CheckInNote', 'check-in-note', [
  '<p>Online check-in is open from 48 hours to one hour before departure. Have your booking code ready: six letters and digits. If you are logged in, you find your trips under “My booking”, too.</p>',
  '<p>Bạn có thể làm thủ tục trực tuyến từ 48 tiếng đến 1 tiếng trước giờ bay. Hãy chuẩn bị mã đặt chỗ gồm sáu chữ cái và chữ số. Nếu đã đăng nhập, bạn cũng thấy các chuyến đi trong “Đặt chỗ của tôi”.</p>',
]);

/**
 * The notice on prohibited items sits on the confirmation page, ahead of 'CheckInDone' in this
 * list.
 */
export const checkInPages: readonly Page[] = [
  page('Page_CheckIn', ['CheckIn', note]),
  page('CheckInChooseFLight', ['ProgressCheckInHeader', 'ListFlightCheckIn']),
  page('CheckInChoosePassengers', ['ProgressCheckInHeader', 'InfoConfirmCheckIn', 'ListPassengersCheckIn']),
  page('CheckInChooseSeat', ['TabService', 'ChooseSeatFavorite']),
  page('CheckInAdvancePassengerInformation', [
    'ProgressCheckInHeader',
    'CheckInAdvancePassengerInformationForm',
  ]),
  page('ServiceCheckInMoreAncillary', ['ProgressCheckInHeader', 'ModuleCheckInService']),
  page('CheckInConfirm', ['ProgressCheckInHeader', 'InfoConfirmCheckIn', prohibitedItemsAtCheckIn]),
  page('CheckInDone', ['ProgressCheckInHeader', 'ListTicketCheckIn']),
  page('BoardingPass', ['ModuleBoardingPass']),
];
