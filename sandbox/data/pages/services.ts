/*
 * Generates the pages for choosing seats, meals and other extras, one for each pairing of a
 * service with a flow. Page codes are joined from the two names, so renaming a flow or a kind of
 * extras also renames its pages. Ordinary flows get the modules listed for the kind below a tab
 * bar, while multi-city flows get general modules instead.
 */
import { pascalCase } from 'es-toolkit';
import type { ExtraCategory } from '../../services/extras';
import { type Page, page, type Slot, textSlot } from '../page';

/**
 * The flows with a page for each kind of extras, check-in among them.
 */
const flows = ['Booking', 'MyBooking', 'MoreAncillary', 'HistoryFlight', 'CheckInMoreAncillary'];
/**
 * The same without check-in, which gets none of the ChooseSeat, ChooseMeal, ChooseBus,
 * ChoosePriority and ChooseInsurance pages.
 */
const cardFlows = ['Booking', 'MyBooking', 'MoreAncillary', 'HistoryFlight'];
/**
 * These flows take only the kinds from the cards, not their modules, so notes such as the one on
 * luggage don't appear there.
 */
const multiCityFlows = ['MultiCityBooking', 'MultiCityMyBooking'];

const luggageNote = textSlot('ChooseLuggage', 'choose-luggage', [
  '<p>Buying now is up to 40% cheaper than at the airport.</p>',
  '<p>Mua ngay bây giờ rẻ hơn đến 40% so với tại sân bay.</p>',
]);

/**
 * Used twice: on the ChooseBus pages and on the card page for the kind Bus.
 */
const shuttleNote = textSlot('AirportShuttleText', 'airport-shuttle', [
  '<p>Our green buses wait for your flight, also when it is late.</p>',
  '<p>Xe buýt màu xanh của chúng tôi luôn chờ chuyến bay của bạn, kể cả khi trễ giờ.</p>',
]);

/**
 * Insurance pages open with this note and have no TabService above it, unlike the other pages of
 * the same flows.
 */
const insuranceNote = textSlot('TextBlock', 'travel-insurance', [
  '<p><b>Covered from door to door</b><br>Medical care abroad, a cancelled journey and lost bags, for all of you and for every flight of this booking. You see the price as soon as you choose it, and pay nothing before the last step.</p>',
  '<p><b>An tâm suốt hành trình</b><br>Chi phí y tế ở nước ngoài, chuyến đi bị hủy và hành lý thất lạc, cho tất cả hành khách và mọi chuyến bay trong đặt chỗ này. Giá hiện ngay khi bạn chọn; bạn chỉ trả tiền ở bước cuối.</p>',
]);

/** Kinds of extras whose page the app finds by their name; other airlines sell two more. */
type Kind = Exclude<ExtraCategory, 'Meals' | 'Canopo'> | 'Media' | 'Pet as Checked';

/** The modules on the page of each kind of extras, below the tab bar. */
const cards: Record<Kind, (string | Slot)[]> = {
  Baggage: [luggageNote, 'ChooseLuggageSystem'],
  Bus: [shuttleNote, 'BaseAncillarySystem'],
  Media: ['BaseAncillarySystem'],
  'Pet as Checked': ['BannerImage', 'BaseAncillarySystem'],
  'Pet in Cabin': ['BannerImage', 'BaseAncillarySystem'],
  Priority: ['CheckInPriorityContentSystem'],
  'Sports Equipment': ['BannerImage', 'BaseAncillarySystem'],
};

/**
 * The kind goes through pascalCase to lose its spaces: 'Pet as Checked' with the flow MyBooking
 * becomes AncillaryPetAsCheckedMyBooking. Seven kinds in five ordinary and two multi-city flows
 * make 49 such pages.
 */
export const servicePages: readonly Page[] = [
  page('SeatMapModal', ['SeatMapTab', 'SeatMapReadonly']),
  ...cardFlows.flatMap((flow) => [
    page(`ChooseSeat${flow}`, ['TabService', 'ChooseSeatFavorite']),
    page(`ChooseMeal${flow}`, ['TabService', 'MealListBookingSystem']),
    page(`ChooseBus${flow}`, ['TabService', shuttleNote, 'AirportShuttleServiceContent']),
    page(`ChoosePriority${flow}`, ['TabService', 'PriorityChoice']),
    page(`ChooseInsurance${flow}`, [insuranceNote, 'TravelInsuranceSystem']),
  ]),
  ...Object.entries(cards).flatMap(([kind, modules]) => [
    ...flows.map((flow) => page(`Ancillary${pascalCase(kind)}${flow}`, ['TabService', ...modules])),
    ...multiCityFlows.map((flow) =>
      page(`Ancillary${pascalCase(kind)}${flow}`, [
        'MultiCityBookingAncillaryTab',
        'MultiCityBookingBaseAncillaries',
      ]),
    ),
  ]),
  ...multiCityFlows.flatMap((flow) => [
    page(`ChooseSeat${flow}`, ['MultiCityBookingAncillaryTab', 'ChooseSeatFavorite']),
    page(`ChooseMeal${flow}`, ['MultiCityBookingAncillaryTab', 'MultiCityBookingMeals']),
  ]),
];
