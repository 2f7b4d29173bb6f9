/*
 * Holds the bilingual texts about ten cities and turns them into articles that open as pages. Each
 * city is written once in `places`, with its airport code and without a link. `destinations` is
 * derived from that list when the module loads: the code is taken off and a link built from the id
 * is put on. Both lists therefore have the same length and order, and an edit to a city is made in
 * `places` alone. Texts are pairs with English at index 0 and Vietnamese at index 1, so the order
 * within a pair matters as much as the words.
 */
import type { Article } from '../article';

/**
 * An article as it is written by hand here, before it has a link. Because `link` is left out of
 * the type, the compiler rejects an entry in `places` that spells one out, which leaves
 * `destinations` as the single spot in this module where links are made. `airport` is required, so
 * a city without a code doesn't compile. The type checks just that the code is a string: a
 * mistyped or repeated code passes unnoticed, and so does a repeated `id`, although two cities
 * with one id would link to the same page.
 */
interface Place extends Omit<Article, 'link'> {
  /** The code of its airport. */
  airport: string;
}

/**
 * The order here is the order of `destinations`, since nothing sorts the list later. An `id` is
 * more than a key: it becomes the page name, and the banners of the home page link to `da-nang`
 * and `phu-quoc` by writing these names out. Renaming one of them here means changing the banner
 * as well, and the compiler won't point it out. Picture names follow two patterns, so they can't
 * be computed from one field: the first three use the airport code, as in `dest-dad.jpg`, and the
 * other seven use the id, as in `dest-phu-quoc.jpg`.
 */
export const places: readonly Place[] = [
  {
    id: 'da-nang',
    airport: 'DAD',
    picture: 'dest-dad.jpg',
    title: ['Da Nang', 'Đà Nẵng'],
    description: [
      'Dragons, bridges and thirty kilometres of sand.',
      'Rồng, cầu và ba mươi cây số cát trắng.',
    ],
    html: [
      '<p>Swim at Mỹ Khê before breakfast, ride up the Hải Vân pass before lunch, and be back for grilled squid when the Dragon Bridge breathes fire at nine.</p><p><b>Best time:</b> February to August. <b>From the airport:</b> ten minutes by taxi.</p>',
      '<p>Tắm biển Mỹ Khê trước bữa sáng, chạy xe lên đèo Hải Vân trước bữa trưa, rồi về kịp ăn mực nướng khi Cầu Rồng phun lửa lúc chín giờ tối.</p><p><b>Thời điểm đẹp nhất:</b> tháng Hai đến tháng Tám. <b>Từ sân bay:</b> mười phút đi taxi.</p>',
    ],
  },
  {
    id: 'hanoi',
    airport: 'HAN',
    picture: 'dest-han.jpg',
    title: ['Hanoi', 'Hà Nội'],
    description: [
      'A lake, thirty-six streets and a bowl of phở.',
      'Một mặt hồ, ba mươi sáu phố phường và bát phở.',
    ],
    html: [
      '<p>Walk around Hoàn Kiếm lake at six in the morning, when half the city does its exercises there. Then get lost in the old quarter: every street still sells one thing only.</p><p><b>Best time:</b> October to April. <b>From the airport:</b> 45 minutes by express bus 86.</p>',
      '<p>Dạo quanh hồ Hoàn Kiếm lúc sáu giờ sáng, khi nửa thành phố ra đây tập thể dục. Rồi thả mình vào phố cổ: mỗi con phố vẫn chỉ bán một món hàng.</p><p><b>Thời điểm đẹp nhất:</b> tháng Mười đến tháng Tư. <b>Từ sân bay:</b> 45 phút đi xe buýt nhanh số 86.</p>',
    ],
  },
  {
    id: 'ho-chi-minh-city',
    airport: 'SGN',
    picture: 'dest-sgn.jpg',
    title: ['Ho Chi Minh City', 'TP. Hồ Chí Minh'],
    description: ['Rooftops, markets and coffee at any hour.', 'Sân thượng, chợ và cà phê vào mọi giờ.'],
    html: [
      '<p>Nobody here goes to bed before the street kitchens do. Start with broken rice in District 3, end with a view over the river from one of the rooftops.</p><p><b>Best time:</b> December to April. <b>From the airport:</b> half an hour outside the rush hours.</p>',
      '<p>Ở đây, chẳng ai đi ngủ trước khi hàng quán dọn bếp. Bắt đầu bằng đĩa cơm tấm ở Quận 3, kết thúc bằng cảnh sông nhìn từ một quán sân thượng.</p><p><b>Thời điểm đẹp nhất:</b> tháng Mười Hai đến tháng Tư. <b>Từ sân bay:</b> nửa giờ ngoài giờ cao điểm.</p>',
    ],
  },
  {
    id: 'phu-quoc',
    airport: 'PQC',
    picture: 'dest-phu-quoc.jpg',
    title: ['Phu Quoc', 'Phú Quốc'],
    description: ['Pepper gardens behind, warm sea ahead.', 'Sau lưng là vườn tiêu, trước mặt là biển ấm.'],
    html: [
      '<p>Rent a scooter, follow the red earth roads to the north and stop wherever a hammock hangs between two palms. Sunset belongs to the west coast.</p><p><b>Best time:</b> November to April. <b>From the airport:</b> 15 minutes to the long beach.</p>',
      '<p>Thuê một chiếc xe máy, đi theo những con đường đất đỏ về phía bắc đảo và dừng ở bất cứ đâu có chiếc võng treo giữa hai cây dừa. Hoàng hôn là của bờ tây.</p><p><b>Thời điểm đẹp nhất:</b> tháng Mười Một đến tháng Tư. <b>Từ sân bay:</b> 15 phút đến Bãi Trường.</p>',
    ],
  },
  {
    id: 'bangkok',
    airport: 'BKK',
    picture: 'dest-bangkok.jpg',
    title: ['Bangkok', 'Bangkok'],
    description: ['Golden roofs and noodles by the canal.', 'Mái chùa vàng và tô mì bên con kênh.'],
    html: [
      '<p>Take the boats: they are faster than the taxis and pass every temple worth seeing. Get off where it smells best.</p><p><b>Best time:</b> November to February. <b>From the airport:</b> 30 minutes by rail link.</p>',
      '<p>Hãy đi thuyền: nhanh hơn taxi và đi qua mọi ngôi chùa đáng xem. Cứ xuống ở bến nào thơm nhất.</p><p><b>Thời điểm đẹp nhất:</b> tháng Mười Một đến tháng Hai. <b>Từ sân bay:</b> 30 phút đi tàu.</p>',
    ],
  },
  {
    id: 'singapore',
    airport: 'SIN',
    picture: 'dest-singapore.jpg',
    title: ['Singapore', 'Singapore'],
    description: ['Gardens by day, hawker stalls by night.', 'Ngày dạo vườn, đêm ăn ở khu ẩm thực.'],
    html: [
      '<p>Walk the southern ridges from treetop to treetop, then eat your way through one hawker centre. One evening is not enough for two.</p><p><b>Best time:</b> any. <b>From the airport:</b> 35 minutes by metro.</p>',
      '<p>Đi bộ trên những cây cầu giữa tán rừng phía nam, rồi ăn hết một khu ẩm thực. Một buổi tối không đủ cho hai khu đâu.</p><p><b>Thời điểm đẹp nhất:</b> quanh năm. <b>Từ sân bay:</b> 35 phút đi tàu điện ngầm.</p>',
    ],
  },
  {
    id: 'tokyo',
    airport: 'NRT',
    picture: 'dest-tokyo.jpg',
    title: ['Tokyo', 'Tokyo'],
    description: [
      'Neon, shrines and the first train at five.',
      'Đèn neon, đền cổ và chuyến tàu lúc năm giờ.',
    ],
    html: [
      '<p>Spend the morning among the cedars of Meiji shrine and the evening in a bar with six stools. Between the two lies the best lunch of your life.</p><p><b>Best time:</b> March to May, October and November. <b>From the airport:</b> one hour by express train.</p>',
      '<p>Buổi sáng đi giữa hàng tuyết tùng ở đền Meiji, buổi tối ngồi trong quán chỉ có sáu chiếc ghế. Ở giữa là bữa trưa ngon nhất đời bạn.</p><p><b>Thời điểm đẹp nhất:</b> tháng Ba đến tháng Năm, tháng Mười và Mười Một. <b>Từ sân bay:</b> một giờ đi tàu nhanh.</p>',
    ],
  },
  {
    id: 'seoul',
    airport: 'ICN',
    picture: 'dest-seoul.jpg',
    title: ['Seoul', 'Seoul'],
    description: ['Palaces, peaks and barbecue till late.', 'Cung điện, đỉnh núi và thịt nướng đến khuya.'],
    html: [
      '<p>Climb Bukhansan in the morning; the trail starts at a metro station. In the evening the whole city sits around small round tables and grills.</p><p><b>Best time:</b> April, May, September and October. <b>From the airport:</b> 45 minutes by express train.</p>',
      '<p>Buổi sáng leo núi Bukhansan, lối lên bắt đầu ngay ga tàu điện. Buổi tối, cả thành phố ngồi quanh những chiếc bàn tròn nhỏ và nướng thịt.</p><p><b>Thời điểm đẹp nhất:</b> tháng Tư, Năm, Chín và Mười. <b>Từ sân bay:</b> 45 phút đi tàu nhanh.</p>',
    ],
  },
  {
    id: 'sydney',
    airport: 'SYD',
    picture: 'dest-sydney.jpg',
    title: ['Sydney', 'Sydney'],
    description: ['Harbour ferries and ocean pools.', 'Phà trong vịnh và hồ bơi nước biển.'],
    html: [
      '<p>The ferry to Manly costs as much as a coffee and shows you everything: the sails of the opera house, the bridge and, with luck, a dolphin.</p><p><b>Best time:</b> September to November, March to May. <b>From the airport:</b> 15 minutes by train.</p>',
      '<p>Chuyến phà đến Manly chỉ bằng tiền một ly cà phê mà thấy đủ cả: cánh buồm nhà hát, cây cầu và, nếu may mắn, một chú cá heo.</p><p><b>Thời điểm đẹp nhất:</b> tháng Chín đến tháng Mười Một, tháng Ba đến tháng Năm. <b>Từ sân bay:</b> 15 phút đi tàu.</p>',
    ],
  },
  {
    id: 'paris',
    airport: 'CDG',
    picture: 'dest-paris.jpg',
    title: ['Paris', 'Paris'],
    description: ['Bread, bridges and the long way home.', 'Bánh mì, những cây cầu và đường về thật dài.'],
    html: [
      '<p>Buy a baguette, cross as many bridges as you like and sit down whenever the light is good. The museums will still be there tomorrow.</p><p><b>Best time:</b> April to June, September and October. <b>From the airport:</b> 35 minutes by train.</p>',
      '<p>Mua một ổ bánh mì, đi qua bao nhiêu cây cầu tùy thích và ngồi xuống mỗi khi nắng đẹp. Bảo tàng ngày mai vẫn còn đó.</p><p><b>Thời điểm đẹp nhất:</b> tháng Tư đến tháng Sáu, tháng Chín và Mười. <b>Từ sân bay:</b> 35 phút đi tàu.</p>',
    ],
  },
];

/**
 * Destructuring takes `airport` out, so `place` holds the remaining fields and the code doesn't
 * travel on into the articles. That step matters because the compiler wouldn't complain about an
 * extra field that arrives through a spread. For the first city, `{ id: 'da-nang', airport: 'DAD',
 * ... }` becomes `{ id: 'da-nang', ..., link: { page: 'da-nang' } }`. The copy is shallow: title,
 * description and html are the same arrays as in `places`, so changing one in place would show in
 * both lists. Code that needs the airport has to read `places`.
 */
export const destinations: readonly Article[] = places.map(({ airport, ...place }) => ({
  ...place,
  link: { page: place.id },
}));
