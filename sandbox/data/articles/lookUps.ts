import type { Article } from '../article';

/** What travellers look up without a booking. */
export const lookUps: readonly Article[] = [
  {
    id: 'flight-status',
    title: ['Flight status', 'Tình trạng chuyến bay'],
    picture: 'home-1.jpg',
    icon: 'icon-status.png',
    link: { screen: 'FlightStatusFrom' },
  },
  {
    id: 'destinations',
    title: ['Destinations', 'Điểm đến'],
    picture: 'dest-phu-quoc.jpg',
    icon: 'icon-trips.png',
    link: { screen: 'Destination' },
  },
  {
    id: 'cargo',
    title: ['Cargo tracking', 'Theo dõi hàng hóa'],
    picture: 'news-1.jpg',
    icon: 'icon-bag.png',
    link: { screen: 'CargoTracking' },
  },
];
