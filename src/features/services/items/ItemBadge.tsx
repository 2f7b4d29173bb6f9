import { StyleSheet, View } from 'react-native';
import { Colors } from '@/core/theme/colors';
import { CheckCircle } from '@/ui/fields/CheckCircle';
import { Icon } from '@/ui/pictures/Icon';

const SIZE = 24;

/** The sign on an item: a tick on what is chosen, a plus on what can be. */
export const ItemBadge = ({ isChosen }: { isChosen: boolean }) =>
  isChosen ? (
    <CheckCircle isChecked size={SIZE} />
  ) : (
    <View style={styles.plus}>
      <Icon name="plus" size={12} color={Colors.ancillaryItem.addIconColor} />
    </View>
  );

const styles = StyleSheet.create({
  plus: {
    alignItems: 'center',
    justifyContent: 'center',
    width: SIZE,
    height: SIZE,
    borderWidth: 1,
    borderColor: Colors.ancillaryItem.addIconColor,
    borderRadius: SIZE / 2,
  },
});
