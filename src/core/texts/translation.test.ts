/*
 * Checks how keys become texts, how counts are worded, what happens while the language changes,
 * and how dates are written. The module under test holds a language and a dictionary, so each test
 * works on a fresh copy in `t`. Most set both by `configTranslation` first, and some bring further
 * texts by `updateLangPack`. Those that set nothing show what is said before a dictionary is
 * there.
 */
import { beforeEach, describe, expect, it, vi } from 'vitest';

/**
 * Only a type, so it is gone at run time and doesn't load the module ahead of `beforeEach`.
 */
type Translation = typeof import('./translation');
let t: Translation;

// The module keeps the one active dictionary, so each test starts it afresh.
beforeEach(async () => {
  // Must come before the import: otherwise `import` would hand back the cached module with the
  // last test's dictionary.
  vi.resetModules();
  t = await import('./translation');
});

/**
 * `two_lines` holds a backslash and an "n", two characters that `translate` turns into a line
 * break. `Empty` has no text, so the search has to go on to `empty`.
 */
const english = {
  'en-US': {
    priority_checkin: 'Priority check-in',
    two_lines: 'One\\nTwo',
    Empty: '',
    empty: 'From the snake case',
    bag: 'Bag',
    kg: 'kilos',
    date: 'Date',
    'a.b': 'Point',
    c_d: 'Underscore',
    ef: 'Joined',
  },
};

describe('translate', () => {
  it.each([
    ['Priority Checkin', 'Priority check-in'],
    ['two_lines', 'One\nTwo'],
    ['Empty', 'From the snake case'],
    ['Two/Lines', 'One\nTwo'],
    ['a.b', 'Point'],
    ['c.d', 'Underscore'],
    ['e-f', 'Joined'],
    ['bag 20kg', 'Bag 20kilos'],
    ['bag 20bag', 'Bag 20bag'],
    ['unknown_key', 'MISS:unknown_key'],
    ['constructor', 'MISS:constructor'],
    ['12', 'MISS:12'],
    ['', ''],
    [undefined, ''],
  ])('%s → %s', (key, text) => {
    t.configTranslation('en-US', english);
    expect(t.translate(key)).toBe(text);
  });

  it('looks a key up once, as it stands, for the raw text', () => {
    t.configTranslation('en-US', english);
    expect(t.rawTranslate('two_lines')).toBe('One\\nTwo');
    expect(t.rawTranslate('Two/Lines')).toBe('MISS:Two/Lines');
    expect(t.checkTranslationExists('nothing')).toBe('TRANSLATION_NOT_FOUND');
  });

  it('calls what no text is there for by the name that came with it', () => {
    expect(t.textOr('close', 'Else')).toBe('Close');
    expect(t.textOr('airlinesCode_7Q', '7Q')).toBe('7Q');
    expect(t.rawTranslate('bag_23_kg', 'Bag 23 kg')).toBe('Bag 23 kg');
  });

  it('tells of a failed first load before any dictionary is there', () => {
    expect(t.translate('load_data_fail')).toMatch(/connection/);
    expect(t.translate('home')).toBe('MISS:home');
  });

  it('speaks its own texts in the current language and gives way to the dictionary', () => {
    t.configTranslation('vi-VN', { 'vi-VN': { close: 'Đóng lại' } });
    expect(t.translate('try')).toBe('Thử lại');
    expect(t.translate('close')).toBe('Đóng lại');
  });

  it('counts in the forms of the language, whichever one the dictionary has', () => {
    t.configTranslation('en-US', { 'en-US': { passenger: 'Travellers', adult: 'Adult', bag: 'Bag' } });
    // The dictionary has only "Travellers", so the singular must come from `countForms`. "bag" has
    // no entry there and stays as it is, and so does the airline's own "Guest(s)".
    expect(t.translateCount(1, 'passenger')).toBe('1 Traveller');
    expect(t.translateCount(2, 'adult')).toBe('2 Adults');
    expect(t.translateCount(2, 'bag')).toBe('2 Bag');
    t.updateLangPack({ 'en-US': { passenger: 'Guest(s)' } });
    expect(t.translateCount(3, 'passenger')).toBe('3 Guest(s)');
    t.configTranslation('vi-VN', { 'vi-VN': { adult: 'Người lớn' } });
    expect(t.translateCount(2, 'adult')).toBe('2 người lớn');
  });
});

describe('change of language', () => {
  it('keeps the old texts until the new ones arrive', () => {
    t.configTranslation('en-US', english);
    expect(t.translate('bag')).toBe('Bag');
    // `english` has nothing under "vi-VN", so the language changes at once while the old texts
    // stay.
    t.configTranslation('vi-VN', english);
    expect(t.getCurrentLocale()).toBe('vi-VN');
    expect(t.translate('bag')).toBe('Bag');
    t.updateLangPack({ 'vi-VN': { bag: 'Hành lý' } });
    expect(t.translate('bag')).toBe('Hành lý');
  });

  it('keeps the texts when a load brings none', () => {
    t.configTranslation('en-US', english);
    t.updateLangPack({ 'en-US': {} });
    expect(t.translate('bag')).toBe('Bag');
  });
});

describe('dateFormat', () => {
  // Months count from 0, so 2 is March. Day, month and minute have one digit each, which shows
  // where a zero is put in front.
  const day = new Date(2026, 2, 5, 17, 4);

  it.each([
    ['en-US', '%a, %d %b %Y', 'Thu, 05 Mar 2026'],
    ['en-US', '%a %I:%M %p', 'Thu 05:04 PM'],
    ['vi-VN', '%A, %d %b %Y', 'Thứ Năm, 5/3/2026'],
    ['vi-VN', '%H:%M, %d %b', '17:04, 5/3'],
    ['vi-VN', '%B %Y', 'Tháng 3/2026'],
    ['vi-VN', '%a %I:%M %p', 'Thứ 5 17:04'],
    ['ja-JP', '%a, %d %b %Y', '木, 2026年3月05日'],
    ['zh-CN', '%B %Y', '2026年3月'],
    ['fa-IR', '%d %b %Y', '05 مارس 2026'],
    ['not a language', '%d %b', '05 Mar'],
  ])('%s %s', (language, pattern, text) => {
    t.configTranslation(language, english);
    expect(t.dateFormat(day, pattern)).toBe(text);
  });

  it('follows the language, and says what is no date', () => {
    t.configTranslation('en-US', english);
    expect(t.dateFormat(day, '%A')).toBe('Thursday');
    t.configTranslation('vi-VN', english);
    expect(t.dateFormat(day, '%A')).toBe('Thứ Năm');
    // An invalid date and a missing one are told apart: "NaN" for the first, an empty text for the
    // second.
    expect(t.dateFormat(new Date('nonsense'), '%A')).toBe('NaN');
    expect(t.dateFormat(undefined, '%A')).toBe('');
  });
});
