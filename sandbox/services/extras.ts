import { hubs } from '../data/network';
import { codesOf } from '../flights/fareFamilies';
import type { Text } from '../texts/text';
import { dishes } from './dishes';

/** The categories by their names in the reservation system; the app's service definitions go by them. */
export type ExtraCategory =
  'Baggage' | 'Meals' | 'Priority' | 'Bus' | 'Pet in Cabin' | 'Sports Equipment' | 'Canopo';

/** Whether several items of a category can be bought together. */
export const severalItems: Record<ExtraCategory, boolean> = {
  Baggage: true,
  Meals: true,
  Priority: false,
  Bus: true,
  'Pet in Cabin': false,
  'Sports Equipment': true,
  Canopo: false,
};

export interface Extra {
  key: string;
  category: ExtraCategory;
  /** The name in lower snake case is the key of its text. A weight is written "20kg". */
  name: string;
  title: Text;
  description?: string;
  /** The only airport that has it. */
  airport?: string;
  /** What it costs; 0 is a free choice of the fare. */
  dollars: number;
  mostPerPassenger: number;
  /** The booking classes of the fares it is offered with; where this is absent, all. */
  fares?: string;
  /** Whether it is part of the fare: shown, but nothing to choose. */
  included?: boolean;
  details?: { picture: string; html: Text };
}

const bag = (kilos: number, dollars: number, mostPerPassenger: number, rest: Partial<Extra> = {}): Extra => ({
  key: `bag-${kilos}`,
  category: 'Baggage',
  name: `Checked bag ${kilos}kg`,
  title: [`Checked bag, ${kilos} kg`, `Hành lý ký gửi ${kilos} kg`],
  dollars,
  mostPerPassenger,
  ...rest,
});

const freeBag = (kilos: number): Extra =>
  bag(kilos, 0, 1, {
    key: `free-bag-${kilos}`,
    name: `Your free bag ${kilos}kg`,
    title: [`Your free bag, ${kilos} kg`, `Hành lý miễn phí ${kilos} kg`],
    fares: codesOf(({ bags }) => bags?.count === 1 && bags.kilos === kilos),
  });

const sports = (key: string, name: string, title: Text, dollars: number): Extra => ({
  key,
  category: 'Sports Equipment',
  name,
  title,
  dollars,
  mostPerPassenger: 1,
});

/** A contribution that makes up for the flight's carbon; given once for the whole booking. */
const contribution = (dollars: number): Extra => ({
  key: `canopo-${dollars}`,
  category: 'Canopo',
  name: `Canopo ${dollars}`,
  title: ['Contribution to Canopo', 'Đóng góp cho Canopo'],
  dollars,
  mostPerPassenger: 1,
});

export const extras: readonly Extra[] = [
  freeBag(20),
  freeBag(30),
  bag(20, 12, 3),
  bag(30, 18, 2),
  bag(40, 26, 2),
  bag(32, 38, 1, {
    key: 'bag-oversize',
    name: 'Oversize bag 32kg',
    title: ['Bulky bag, 32 kg', 'Hành lý quá khổ 32 kg'],
  }),
  bag(32, 0, 1, {
    key: 'business-bags',
    name: 'Two bags 32kg',
    title: ['Two bags, 32 kg each', 'Hai kiện, mỗi kiện 32 kg'],
    fares: codesOf(({ bags }) => bags?.count === 2),
  }),

  ...dishes.map(
    ({ key, name, title, dollars, picture, html }): Extra => ({
      key,
      category: 'Meals',
      name,
      title,
      dollars,
      mostPerPassenger: 2,
      details: { picture, html },
    }),
  ),
  {
    key: 'warm-meal',
    category: 'Meals',
    name: 'Warm meal',
    title: ['Warm meal, with or without meat', 'Suất ăn nóng, mặn hoặc chay'],
    dollars: 0,
    mostPerPassenger: 1,
    fares: codesOf(({ hasMeal }) => hasMeal),
    included: true,
  },

  {
    key: 'priority',
    category: 'Priority',
    name: 'Priority lane',
    title: ['Priority at the airport', 'Ưu tiên tại sân bay'],
    dollars: 9,
    mostPerPassenger: 1,
    fares: codesOf(({ cabin }) => cabin !== 'C'),
  },
  {
    key: 'priority-included',
    category: 'Priority',
    name: 'Priority lane',
    title: ['Priority at the airport', 'Ưu tiên tại sân bay'],
    dollars: 0,
    mostPerPassenger: 1,
    fares: codesOf(({ cabin }) => cabin === 'C'),
    included: true,
  },

  // One item for each airport, so that the same bus is found again for the way back.
  ...[...hubs].map(
    (airport): Extra => ({
      key: `shuttle-${airport.toLowerCase()}`,
      category: 'Bus',
      name: 'Shuttle bus',
      title: ['Airport shuttle', 'Xe đưa đón sân bay'],
      description: `${airport} - City`,
      airport,
      dollars: 3,
      mostPerPassenger: 1,
    }),
  ),

  {
    key: 'pet',
    category: 'Pet in Cabin',
    name: 'Small pet 8kg',
    title: ['Small pet up to 8 kg', 'Thú cưng nhỏ đến 8 kg'],
    dollars: 30,
    mostPerPassenger: 1,
  },

  ...[2, 5, 10].map(contribution),

  sports('surfboard', 'Surfboard', ['Surfboard', 'Ván lướt sóng'], 22),
  sports('bicycle', 'Bicycle', ['Bicycle', 'Xe đạp'], 28),
  sports('golf', 'Golf bag', ['Golf bag', 'Bộ gậy golf'], 20),
];

/** Whether an extra is a bag that costs nothing, but has to be chosen; the app does so by itself. */
export function isFreeBag({ category, dollars, included }: Extra): boolean {
  return category === 'Baggage' && dollars === 0 && !included;
}
