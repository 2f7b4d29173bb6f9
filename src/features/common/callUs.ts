import type { ModalRequest } from '@/core/dialog';
import { getParam } from '@/core/facade';
import { safeOpenUrl } from '@/core/navigation/links';
import { translate } from '@/core/texts/translation';

const phoneNumber = () => getParam('address_module_info')?.contactInfo?.phone;

/** A text that ends with the advice to call, and the number. */
export const translateWithPhone = (key: string): string =>
  [translate(key), phoneNumber()].filter(Boolean).join('\n');

/** The button that dials the number with which a dialog's text ends. */
export function callButton(text: string): ModalRequest {
  const phone = phoneNumber();
  if (!phone || !text.endsWith(phone)) return {};
  return {
    isShowBtnRight: true,
    titleBtnRight: translate('call'),
    actionRight: () => void safeOpenUrl(`tel:${phone}`),
  };
}
