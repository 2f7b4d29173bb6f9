import type { Article } from '../article';

/** What leads to a booking that exists. */
export const bookingLinks: readonly Article[] = [
  {
    id: 'my-booking',
    title: ['My booking', 'Đặt chỗ của tôi'],
    picture: 'service-seat.jpg',
    icon: 'icon-trips.png',
    link: { screen: 'MyFlight/From' },
  },
  {
    id: 'more-services',
    title: ['Add extras', 'Thêm dịch vụ'],
    picture: 'service-bag.jpg',
    icon: 'icon-bag.png',
    link: { screen: 'FromAncillaryMore' },
  },
];
