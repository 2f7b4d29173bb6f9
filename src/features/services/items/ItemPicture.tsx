import { Image, type ImageStyle, type StyleProp } from 'react-native';
import type { AncillaryItem } from '@/app/core/records/services';
import { Images } from '@/assets/images/images';
import { findAncillaryServiceDefinition } from '@/features/common/services/serviceDefinitions';

import { NetworkImage } from '@/ui/pictures/NetworkImage';

interface Props {
  item: AncillaryItem;
  style: StyleProp<ImageStyle>;
}

/** The item's own picture, else that of its service. */
export function ItemPicture({ item: { slug = '', ancillaryCategory }, style }: Props) {
  const service = findAncillaryServiceDefinition(ancillaryCategory.name);
  const uri = service?.customAncillaryItemIcon?.[slug] ?? service?.uri;
  return uri ? (
    <NetworkImage source={{ uri }} resizeMode="contain" style={style} />
  ) : (
    <Image source={Images.serviceDefaultIcon} resizeMode="contain" style={style} />
  );
}
