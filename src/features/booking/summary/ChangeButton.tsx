import type { ColorValue } from 'react-native';
import { translate } from '@/core/texts/translation';
import { Colors } from '@/core/theme/colors';
import { percentOfWidth } from '@/core/theme/screen';
import { ButtonIcon } from '@/ui/buttons/ButtonIcon';

interface Props {
  /** What is changed, for screen readers. */
  of: string;
  color?: ColorValue;
  onPress: () => void;
}

export const ChangeButton = ({ of, color = Colors.accentColor, onPress }: Props) => (
  <ButtonIcon
    accessibilityLabel={`${translate('edit')}: ${of}`}
    icon={{ name: 'btn_edit_gray', size: percentOfWidth(4.5), color }}
    onPress={onPress}
    // The button is large enough for a finger, in a line of any height.
    style={{ width: 44, height: 44, marginVertical: -6, marginRight: -12 }}
  />
);
