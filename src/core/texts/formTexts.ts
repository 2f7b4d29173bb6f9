import type { OwnTexts } from './ownTexts';

/** Texts of our own that only forms need. They come with their script. */
const english = {
  label_hour: 'Hour',
  label_minute: 'Minute',
  label_only_name:
    'Please fill this in. Whoever has one name only enters it twice, as first name and family name.',
  label_too_long: 'At most {0} characters',
  label_nothing_offered: 'Empty',
  /** Of an address, below its province. In Vietnam that is a ward. */
  label_billing_city: 'City',
};

const vietnamese: Record<keyof typeof english, string> = {
  label_hour: 'Giờ',
  label_minute: 'Phút',
  label_only_name: 'Vui lòng điền mục này. Ai chỉ có một tên thì nhập tên đó hai lần, vào cả ô tên và ô họ.',
  label_too_long: 'Tối đa {0} ký tự',
  label_nothing_offered: 'Trống',
  label_billing_city: 'Phường, xã',
};

export const formTexts = { en: english, vi: vietnamese } satisfies OwnTexts;
