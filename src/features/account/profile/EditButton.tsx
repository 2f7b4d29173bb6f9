import { StyleSheet } from 'react-native';
import { translate } from '@/core/texts/translation';
import { Colors } from '@/core/theme/colors';
import { Dimensions } from '@/core/theme/dimensions';
import { PressableArea } from '@/ui/buttons/PressableArea';
import { Icon } from '@/ui/pictures/Icon';
import { AppText } from '@/ui/text/AppText';

interface Props {
  /** What is edited, for who can't see where the button stands. */
  subject: string;
  onPress: () => void;
}

/** The button in the header of a card whose content can be changed. */
export const EditButton = ({ subject, onPress }: Props) => (
  <PressableArea
    accessibilityLabel={`${translate('edit')}: ${subject}`}
    onPress={onPress}
    style={styles.button}
  >
    <AppText style={styles.text}>{translate('edit')}</AppText>
    <Icon name="edit_square" size={Dimensions.iconSmall} color={Colors.whiteColor} />
  </PressableArea>
);

const styles = StyleSheet.create({
  button: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    minHeight: 44,
    paddingHorizontal: Dimensions.paddingDefault,
  },
  text: { color: Colors.whiteColor },
});
