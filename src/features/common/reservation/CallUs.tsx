/*
 * Renders a link-style button that hands the contact phone from the address module's parameter to
 * safeOpenUrl as a tel: address, and renders nothing when any part of that path is missing or
 * empty.
 */
import type { StyleProp, ViewStyle } from 'react-native';
import { getParam } from '@/core/facade';
import { safeOpenUrl } from '@/core/navigation/links';
import { translate } from '@/core/texts/translation';
import { Button } from '@/ui/buttons/Button';

/** Dials the airline's number, where it has given one. */
export function CallUs({ style }: { style: StyleProp<ViewStyle> }) {
  const phone = getParam('address_module_info')?.contactInfo?.phone;
  if (!phone) return null;
  return (
    <Button
      accessibilityRole="link"
      title={`${translate('call')} ${phone}`}
      onPress={() => void safeOpenUrl(`tel:${phone}`)}
      styleContainer={style}
    />
  );
}
