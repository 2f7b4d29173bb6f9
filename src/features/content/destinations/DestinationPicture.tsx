/*
 * Draws the card that the other destination cards are built on: a picture with a shade, a title
 * and further lines on it, optional details below, and a heart in the corner. It keeps no state,
 * and both the opening of the place and the change of the heart are reported to the caller.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { translate } from '@/core/texts/translation';
import { Colors } from '@/core/theme/colors';
import { Dimensions } from '@/core/theme/dimensions';
import { Fonts } from '@/core/theme/fonts';
import { percentOfWidth } from '@/core/theme/screen';
import { ButtonIcon } from '@/ui/buttons/ButtonIcon';
import { PressableArea } from '@/ui/buttons/PressableArea';
import { Card } from '@/ui/Card';
import { Gradient } from '@/ui/pictures/Gradient';
import { NetworkImage } from '@/ui/pictures/NetworkImage';
import { AppText } from '@/ui/text/AppText';

/**
 * The two slots differ in their ground: children land on the shaded picture and need light text,
 * while details stand on the card itself. A press on either opens the place.
 */
interface Props {
  title: string;
  picture?: string;
  isFavorite: boolean;
  onToggleFavorite: () => void;
  onPress: () => void;
  /** Written on the picture, below the title. */
  children?: ReactNode;
  /** Below the picture. */
  details?: ReactNode;
}

/** A place with its heart. Texts stand on a shade, so that every picture leaves them readable. */
export function DestinationPicture(props: Props) {
  const { title, picture, isFavorite, onToggleFavorite, onPress, children, details } = props;
  // The heart is a sibling of the large pressable area and not inside it, so a press on it doesn't
  // open the place as well. It comes last in order to lie above the picture. Its label includes
  // the title, which tells the hearts of a list apart for a screen reader.
  return (
    <Card style={styles.card}>
      <PressableArea accessibilityRole="link" onPress={onPress}>
        <View style={styles.frame}>
          <NetworkImage source={{ uri: picture }} resizeMode="cover" style={styles.picture} />
          <Gradient colors={['#00000000', '#000000C0']} angle={180} style={styles.picture} />
          <AppText numberOfLines={2} style={styles.title}>
            {title}
          </AppText>
          {children}
        </View>
        {details}
      </PressableArea>
      <ButtonIcon
        accessibilityLabel={`${translate('favorite_destination')}: ${title}`}
        accessibilityRole="checkbox"
        aria-checked={isFavorite}
        icon={{ name: isFavorite ? 'heart' : 'heart-outline', size: 24, color: Colors.textOnPrimary }}
        onPress={onToggleFavorite}
        style={styles.heart}
      />
    </Card>
  );
}

/**
 * The picture and the shade are absolute and fill the frame, so only the texts take part in its
 * layout and flex-end puts them at the bottom, where the shade is darkest. The frame has a minimum
 * height and grows with longer texts. Its background colour shows while no picture is there, which
 * keeps the light title readable.
 */
const styles = StyleSheet.create({
  card: { overflow: 'hidden' },
  frame: {
    backgroundColor: Colors.primaryColor,
    justifyContent: 'flex-end',
    gap: 4,
    minHeight: percentOfWidth(44),
    padding: 16,
  },
  picture: { position: 'absolute', top: 0, right: 0, bottom: 0, left: 0 },
  title: {
    color: Colors.textOnPrimary,
    fontFamily: Fonts.KoHo_SemiBold,
    fontSize: Dimensions.textHeader,
  },
  heart: { position: 'absolute', top: 4, right: 4, width: 44, height: 44 },
});
