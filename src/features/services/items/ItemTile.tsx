import type { ReactNode } from 'react';
import { Image, type ImageStyle, type StyleProp, StyleSheet, View } from 'react-native';
import { Images } from '@/assets/images/images';
import type { AncillaryItem, AncillaryOption } from '@/core/records/services';
import { Colors } from '@/core/theme/colors';
import { Dimensions } from '@/core/theme/dimensions';
import { Fonts } from '@/core/theme/fonts';
import { findAncillaryServiceDefinition } from '@/features/common/services/serviceDefinitions';
import { NetworkImage } from '@/ui/pictures/NetworkImage';
import { AppText } from '@/ui/text/AppText';
import { itemName, placeName } from './itemTexts';

interface Props {
  item: AncillaryOption;
  /** A picture in place of the item's own. */
  picture?: ReactNode;
  children: ReactNode;
}

/** Picture and name of an item, with what belongs to it below. */
export function ItemTile({ item, picture, children }: Props) {
  const place = placeName(item);
  return (
    <View style={styles.tile}>
      {picture ?? <ItemPicture item={item.ancillaryItem} style={styles.picture} />}
      <AppText style={styles.name}>{itemName(item.ancillaryItem)}</AppText>
      {place && <AppText style={styles.place}>{place}</AppText>}
      <View style={styles.rest}>{children}</View>
    </View>
  );
}

interface ItemPictureProps {
  item: AncillaryItem;
  style: StyleProp<ImageStyle>;
}

/** The item's own picture, else that of its service. */
function ItemPicture({ item: { slug = '', ancillaryCategory }, style }: ItemPictureProps) {
  const service = findAncillaryServiceDefinition(ancillaryCategory.name);
  const uri = service?.customAncillaryItemIcon?.[slug] ?? service?.uri;
  return uri ? (
    <NetworkImage source={{ uri }} resizeMode="contain" style={style} />
  ) : (
    <Image source={Images.serviceDefaultIcon} resizeMode="contain" style={style} />
  );
}

const styles = StyleSheet.create({
  tile: { flexGrow: 1, alignItems: 'center' },
  picture: { width: '100%', aspectRatio: 4 / 3, borderRadius: 6, overflow: 'hidden' },
  name: {
    marginTop: 6,
    textAlign: 'center',
    fontFamily: Fonts.KoHo_SemiBold,
    fontSize: Dimensions.textSmall,
    color: Colors.ancillaryItem.titleColor,
  },
  place: { textAlign: 'center', fontSize: Dimensions.textSmall },
  rest: { flexGrow: 1, alignItems: 'center', justifyContent: 'flex-end', paddingTop: 4 },
});
