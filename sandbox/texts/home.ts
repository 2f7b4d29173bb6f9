import type { TextTable } from './text';

/** The modules of the home page and of the content pages. */
export const home: TextTable = {
  choose_language: ['Choose your language', 'Chọn ngôn ngữ'],

  Best_Fares: ['Best fares, one way', 'Giá tốt nhất, một chiều'],
  Price: ['Price from', 'Giá từ'],
  book_now: ['Book now', 'Đặt ngay'],
  discover_yourself: ['Discover more', 'Khám phá ngay'],
  featured_destinations: ['Where to next?', 'Đi đâu tiếp theo?'],
  services_module_title: ['For your journey', 'Cho chuyến đi của bạn'],
  special_offers: ['Offers of the week', 'Ưu đãi trong tuần'],
  useful_links: ['Good to know', 'Thông tin cần biết'],

  address_module_title: ['Talk to us', 'Liên hệ với chúng tôi'],
  powered_by: ['An airline from Da Nang', 'Hãng hàng không từ Đà Nẵng'],
  Copyright: ['Copyright', 'Bản quyền'],
  'privacy policy': ['Privacy', 'Quyền riêng tư'],
  legal: ['Conditions of carriage', 'Điều lệ vận chuyển'],

  // Marenne in figures: each number stands over the line that follows it.
  fiffty_zezo: ['50', '50'],
  way_country: ['routes', 'đường bay'],
  four_double_zelo: ['400', '400'],
  everyday_flight: ['flights a day', 'chuyến mỗi ngày'],
  six_thousands: ['6,000', '6.000'],
  friendlly_staff: ['friendly colleagues', 'nhân viên thân thiện'],
  two_hundred: ['200', '200'],
  modern_airplane: ['modern aircraft', 'máy bay hiện đại'],
  seven_starts: ['7 stars', '7 sao'],
  safe_plane: ['for safety', 'về an toàn'],

  FAQ: ['Questions and answers', 'Hỏi và đáp'],
  FAQDetail: ['Questions and answers', 'Hỏi và đáp'],
  loyalty_name: ['Aurel', 'Aurel'],
  create_account: ['Create an account', 'Tạo tài khoản'],
};
