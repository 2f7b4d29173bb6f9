import { StyleSheet } from 'react-native';
import type { AncillaryOption } from '@/core/records/services';
import { translate } from '@/core/texts/translation';
import { Dimensions } from '@/core/theme/dimensions';
import { CheckCircle } from '@/ui/fields/CheckCircle';
import { AppText } from '@/ui/text/AppText';
import { ItemTile } from './ItemTile';

/** An item that the fare includes: there is nothing to choose. */
export const ReservedItemCard = ({ item }: { item: AncillaryOption }) => (
  <ItemTile item={item}>
    <AppText style={styles.text}>{translate('reserved')}</AppText>
    <CheckCircle isChecked size={24} />
  </ItemTile>
);

const styles = StyleSheet.create({ text: { marginBottom: 6, fontSize: Dimensions.textSmall } });
