/*
 * Holds the dishes on board as constant data, with their prices, pictures and texts in two
 * languages. Nothing is computed here, and the order of the array is the order of the menu.
 * `readonly` keeps users of the list from adding, removing or reordering dishes.
 */
import type { Text } from '../texts/text';

interface Dish {
  /**
   * Differs for each dish, so it can tell them apart where titles change with the language.
   */
  key: string;
  /**
   * Plain text in one language, the same as the English half of `title`; change both together.
   */
  name: string;
  title: Text;
  /**
   * Whole dollars, not cents.
   */
  dollars: number;
  /**
   * A bare file name without a folder.
   */
  picture: string;
  /**
   * English first, then Vietnamese, as in `title`. What a dish contains is written only here, so a
   * change of ingredients has to be made in both texts.
   */
  html: Text;
}

/** The menu on board, in its order. */
export const dishes: readonly Dish[] = [
  {
    key: 'meal-pork-rice',
    name: 'Grilled pork with rice',
    title: ['Grilled pork with rice', 'Cơm thịt nướng'],
    dollars: 7,
    picture: 'meal-1.jpg',
    html: [
      '<p>Pork from the charcoal grill with lemongrass, broken rice, an egg and pickled cucumber. Contains egg and fish sauce.</p>',
      '<p>Thịt heo nướng than với sả, cơm tấm, trứng và dưa leo ngâm. Có trứng và nước mắm.</p>',
    ],
  },
  {
    key: 'meal-noodle-soup',
    name: 'Prawn noodle soup',
    title: ['Prawn noodle soup', 'Mì Quảng tôm trứng'],
    dollars: 7,
    picture: 'meal-2.jpg',
    html: [
      '<p>Wide noodles the way they are made around Da Nang, with prawns, egg and a little broth. Contains shellfish, egg and peanuts.</p>',
      '<p>Sợi mì bản rộng đúng kiểu Quảng Nam, với tôm, trứng và nước dùng xâm xấp. Có hải sản có vỏ, trứng và đậu phộng.</p>',
    ],
  },
  {
    key: 'meal-pasta',
    name: 'Spaghetti with tomato',
    title: ['Spaghetti with tomato', 'Mì Ý sốt cà chua'],
    dollars: 8,
    picture: 'meal-3.jpg',
    html: [
      '<p>Spaghetti in a sauce of slowly cooked Da Lat tomatoes, with basil. Vegetarian. Contains gluten.</p>',
      '<p>Mì Ý với sốt cà chua Đà Lạt nấu chậm và húng quế. Món chay. Có gluten.</p>',
    ],
  },
  {
    key: 'meal-garden-bowl',
    name: 'Garden bowl',
    title: ['Garden bowl', 'Cơm trộn rau củ'],
    dollars: 7,
    picture: 'meal-4.jpg',
    html: [
      '<p>Rice, avocado, carrot, red cabbage and bamboo with a sesame dressing. Vegan. Contains sesame.</p>',
      '<p>Cơm, bơ, cà rốt, bắp cải tím và măng với sốt mè. Thuần chay. Có mè.</p>',
    ],
  },
  {
    key: 'meal-children',
    name: 'Lunch box for children',
    title: ['Lunch box for children', 'Hộp cơm cho bé'],
    dollars: 6,
    picture: 'meal-5.jpg',
    html: [
      '<p>A rice bear in a bed of salad, little tomatoes, orange and cheese stars. Contains milk.</p>',
      '<p>Gấu cơm nằm trên xà lách, cà chua bi, cam và sao phô mai. Có sữa.</p>',
    ],
  },
  {
    key: 'meal-fruit',
    name: 'Fruit platter',
    title: ['Fruit platter', 'Đĩa trái cây'],
    dollars: 5,
    picture: 'meal-6.jpg',
    html: [
      '<p>Watermelon, dragon fruit, kiwi, orange and mango, cut on the morning of your flight. Vegan.</p>',
      '<p>Dưa hấu, thanh long, kiwi, cam và xoài, cắt ngay buổi sáng bạn bay. Thuần chay.</p>',
    ],
  },
];
