import type { Text } from '../../texts/text';
import type { Article } from '../article';

const link = (id: string, title: Text, picture: string, icon: string, screen: string): Article => ({
  id,
  title,
  picture: `${picture}.jpg`,
  icon: `icon-${icon}.png`,
  link: { screen },
});

/** Links to pages where travellers look something up without a booking. */
export const lookUps: readonly Article[] = [
  link('flight-status', ['Flight status', 'Tình trạng chuyến bay'], 'home-1', 'status', 'FlightStatusFrom'),
  link('destinations', ['Destinations', 'Điểm đến'], 'dest-phu-quoc', 'trips', 'Destination'),
  link('cargo', ['Cargo tracking', 'Theo dõi hàng hóa'], 'news-1', 'bag', 'CargoTracking'),
];

/** Links to pages for a booking that exists. */
export const bookingLinks: readonly Article[] = [
  link('my-booking', ['My booking', 'Đặt chỗ của tôi'], 'service-seat', 'trips', 'MyFlight'),
  link('more-services', ['Add extras', 'Thêm dịch vụ'], 'service-bag', 'bag', 'FromAncillaryMore'),
];
