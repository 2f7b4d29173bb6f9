/*
 * Builds the sentences about fares from the figures in fareFamilies, in English and Vietnamese
 * side by side. Small helpers each return such a pair, and say, join and listOf combine pairs into
 * sentences, rows and HTML lists. termsOf gives the full terms of one fare, fareCards the short
 * version under dictionary keys, and linesByFare puts fares with the same rule together. fareCards
 * and bagsByFare are computed while the module loads, so the const helpers they use must stand
 * above them.
 */
import { groupBy } from 'es-toolkit';
import {
  type Condition,
  type FareFamily,
  fareFamilies,
  nonCombinableFamilies,
} from '../flights/fareFamilies';
import { fromDollars } from '../flights/money';
import type { Text, TextTable } from './text';

/** A sentence in each language, with what belongs into its places. */
const say = ([english, vietnamese]: Text, ...parts: readonly Text[]): Text => {
  // The digit in a placeholder is the index of the part, and the part is read in the sentence's
  // own language. A place without a part becomes empty. Filling happens in one pass, so braces
  // inside an inserted part stay as they are.
  const fill = (sentence: string, language: 0 | 1) =>
    sentence.replace(/\{(\d)\}/g, (_, place) => parts[place]?.[language] ?? '');
  return [fill(english, 0), fill(vietnamese, 1)];
};

const same = (text: string | number): Text => [String(text), String(text)];

const join = (texts: readonly Text[], between: string): Text => [
  texts.map(([english]) => english).join(between),
  texts.map(([, vietnamese]) => vietnamese).join(between),
];

/**
 * Drops false and undefined, so callers can write a row as "condition && text" and keep the order
 * of the rest.
 */
const listOf = (lines: readonly (Text | false | undefined)[]): Text =>
  say(
    ['<ul>{0}</ul>', '<ul>{0}</ul>'],
    join(
      lines.filter((line) => !!line).map((line) => say(['<li>{0}</li>', '<li>{0}</li>'], line)),
      '',
    ),
  );

const vietnameseNames: Record<string, string> = {
  Premium: 'Phổ thông đặc biệt',
  Business: 'Thương gia',
  'Business Flex': 'Thương gia Flex',
};

/**
 * A fare without an entry above keeps its identifier in Vietnamese too. The entries must match the
 * identifier exactly, capitals and blanks included.
 */
const nameOf = ({ identifier }: FareFamily): Text => [identifier, vietnameseNames[identifier] ?? identifier];

/** With blanks that don't break: no line begins with a currency. */
const sumOf = ({ dollars }: Condition): Text => [
  `${dollars}\u00a0USD`,
  `${dollars}\u00a0USD (${fromDollars(dollars, 'VND').toLocaleString('en-US')}\u00a0₫)`,
];

/**
 * The English plural is settled before {0} is filled: 1 gives "until 1 hour before departure", 3
 * gives "until 3 hours before departure". The Vietnamese wording is the same for both.
 */
const endOf = ({ hours }: Condition): Text =>
  say(
    [`until {0} hour${hours === 1 ? '' : 's'} before departure`, 'chậm nhất {0} tiếng trước giờ khởi hành'],
    same(hours),
  );

/** "30 kg" */
function bagsOf({ bags }: FareFamily): Text {
  // Needed for the lines by fare, where a fare without bags still gets its wording. termsOf has a
  // sentence of its own for that case and doesn't come here.
  if (!bags) return ['none', 'không có'];
  const kilos = same(`${bags.kilos}\u00a0kg`);
  // There is wording for one bag or two: any count but 1 reads as two. With 2 and 32 kilos this
  // gives "two bags of 32 kg each".
  return bags.count === 1 ? kilos : say(['two bags of {0} each', 'hai kiện, mỗi kiện {0}'], kilos);
}

function changeTerm({ change }: FareFamily): Text {
  // A fee of 0 counts as free and takes the second wording. That one has no {1}, so the sum passed
  // to say below is simply left unused.
  const text: Text = change.dollars
    ? [
        'Change day or time {0}: {1} for each traveller, plus the difference in fare.',
        'Đổi ngày giờ bay {0}: phí {1} mỗi khách, cộng chênh lệch giá vé.',
      ]
    : [
        'Change day or time as often as you like {0}. You only pay the difference in fare.',
        'Đổi ngày giờ bay không giới hạn số lần, {0}. Bạn chỉ trả phần chênh lệch giá vé.',
      ];
  return say(text, endOf(change), sumOf(change));
}

function cancelTerm({ cancel }: FareFamily): Text {
  // No cancel condition means that the fare isn't refunded, while one with 0 dollars means a full
  // refund. This has to return first, because endOf and sumOf read fields of the condition.
  if (!cancel) {
    return [
      'The fare isn’t paid back when you cancel. Taxes and airport charges are.',
      'Không hoàn giá vé khi hủy. Thuế và phí sân bay được hoàn lại.',
    ];
  }
  const text: Text = cancel.dollars
    ? [
        'Cancel {0}: {1} for each traveller. We pay back the rest.',
        'Hủy {0}: phí {1} mỗi khách, phần còn lại được hoàn.',
      ]
    : ['Cancel {0} and get the whole fare back.', 'Hủy {0}: hoàn 100% giá vé.'];
  return say(text, endOf(cancel), sumOf(cancel));
}

function seatTerm({ freeSeats }: FareFamily): Text | undefined {
  // Three cases that must stay apart: no list at all means any seat, an empty list means no free
  // choice and so no row, and a filled list depends on whether "front" is in it.
  if (!freeSeats) return ['Any seat in the cabin.', 'Tự chọn mọi chỗ trong khoang.'];
  if (!freeSeats.length) return undefined;
  return freeSeats.includes('front')
    ? ['A seat of your choice, also in the front row.', 'Tự chọn chỗ ngồi, kể cả hàng đầu.']
    : ['A standard seat of your choice.', 'Tự chọn một chỗ ngồi tiêu chuẩn.'];
}

/** All that a fare allows, as its terms say it. */
export function termsOf(family: FareFamily): Text {
  const { cabin, bags, hasMeal } = family;
  // When this is empty, the row about return trips is left out below.
  const others = nonCombinableFamilies(family).map(nameOf);
  return listOf([
    cabin === 'C'
      ? ['Two cabin bags of 7 kg each.', 'Hai kiện xách tay, mỗi kiện 7 kg.']
      : ['One cabin bag of 7 kg.', 'Một kiện xách tay 7 kg.'],
    bags
      ? say(['Checked baggage: {0}.', 'Hành lý ký gửi: {0}.'], bagsOf(family))
      : ['Checked baggage can be added.', 'Có thể mua thêm hành lý ký gửi.'],
    cabin === 'W' && ['A wider seat.', 'Ghế rộng hơn.'],
    seatTerm(family),
    cabin === 'C' && [
      'Lounge, and priority at check-in, security and boarding.',
      'Phòng chờ, ưu tiên làm thủ tục, soi chiếu và lên máy bay.',
    ],
    hasMeal && ['A warm meal where meals are served.', 'Một suất ăn nóng trên chuyến có phục vụ.'],
    changeTerm(family),
    cancelTerm(family),
    others.length > 0 &&
      say(
        [
          'On a return trip it can’t be booked together with {0}.',
          'Trong chuyến khứ hồi, không thể đặt cùng hạng {0}.',
        ],
        join(others, ', '),
      ),
    [
      'If you don’t turn up for your flight, the fare is lost. We pay back taxes and airport charges.',
      'Nếu bạn không có mặt để bay, giá vé sẽ không được hoàn. Chúng tôi hoàn lại thuế và phí sân bay.',
    ],
  ]);
}

/** The same on the fare's card, where there is room for a few words. */
function cardOf(family: FareFamily): Text {
  const { cabin, bags, freeSeats, hasMeal, change, cancel } = family;
  const isFree = change.dollars === 0;
  // The card leaves out what termsOf spells out: a refund gets a row only when it costs nothing,
  // and a change fee appears in one currency per language, dollars in English and dong in
  // Vietnamese, where sumOf would give the Vietnamese text both.
  return listOf([
    !hasMeal && ['Cabin bag 7 kg', 'Hành lý xách tay 7 kg'],
    cabin === 'W' && ['Wider seat', 'Ghế rộng hơn'],
    bags &&
      say(
        bags.count === 1
          ? ['Checked bag {0} kg', 'Ký gửi {0} kg']
          : ['2 checked bags {0} kg', '2 kiện ký gửi {0} kg'],
        same(bags.kilos),
      ),
    cabin === 'C' && ['Lounge and priority', 'Phòng chờ và ưu tiên'],
    !!freeSeats?.length && ['Seat of your choice', 'Chọn chỗ ngồi'],
    hasMeal && cabin !== 'C' && ['Warm meal if served', 'Suất ăn nóng nếu có'],
    isFree
      ? ['Free changes', 'Đổi miễn phí']
      : say(['Changes for {1} until {0} h before', 'Phí đổi {1} trước {0} tiếng'], same(change.hours), [
          `${change.dollars}\u00a0USD`,
          `${fromDollars(change.dollars, 'VND').toLocaleString('en-US')}\u00a0₫`,
        ]),
    cancel?.dollars === 0 &&
      say(['Refund until {0} h before', 'Hoàn vé trước {0} tiếng'], same(cancel.hours)),
  ]);
}

/** The name of each fare, and what stands on its card. */
export const fareCards: TextTable = Object.fromEntries(
  fareFamilies.flatMap((family) => {
    // "Business Flex" becomes fare_family_business_flex, with its card under
    // fare_family_business_flex_description. Just the first blank is replaced, which is enough for
    // identifiers of up to two words.
    const key = `fare_family_${family.identifier.toLowerCase().replace(' ', '_')}`;
    return [
      [key, nameOf(family)],
      [`${key}_description`, cardOf(family)],
    ];
  }),
);

/** "15 USD, until 3 hours before departure" */
export const feeOf = (condition: Condition): Text =>
  say(
    ['{0}, {1}', '{0}, {1}'],
    condition.dollars ? sumOf(condition) : ['free', 'miễn phí'],
    endOf(condition),
  );

/** What holds for each fare, those with the same in one line: "Flex, Premium: 30 kg". */
function linesByFare(whatHolds: (family: FareFamily) => Text): Text[] {
  // Fares are grouped by the English wording alone, and the line takes both languages from the
  // first fare of the group. Whatever differs between fares must therefore show in the English
  // text.
  const groups = Object.values(groupBy(fareFamilies, (family) => whatHolds(family)[0]));
  // A group holds at least one fare, so the empty branch is there for the type of first.
  return groups.flatMap(([first, ...others]) =>
    first
      ? [say(['{0}: {1}', '{0}: {1}'], join([first, ...others].map(nameOf), ', '), whatHolds(first))]
      : [],
  );
}

/** A plain text with such lines below it. */
export const withFares = (text: Text, whatHolds: (family: FareFamily) => Text): Text =>
  join([text, ...linesByFare(whatHolds)], '\n• ');

export const bagsByFare = listOf(linesByFare(bagsOf));
