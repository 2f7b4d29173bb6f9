/*
 * Draws a title on a coloured band with a logo at its right end and a small tail picture under its
 * left end. Callers place it themselves, as ServiceCard does by laying it over its picture.
 */
import { Image, type ImageStyle, type StyleProp, StyleSheet, type TextStyle, View } from 'react-native';
import endLogo from '@/assets/images/endLogo.png';
import tail from '@/assets/images/vector.png';
import { Colors } from '@/core/theme/colors';
import { Fonts } from '@/core/theme/fonts';
import { percentOfWidth, textOfWidth } from '@/core/theme/screen';
import { AppText } from '@/ui/text/AppText';

interface Props {
  title?: string;
  styleText?: StyleProp<TextStyle>;
  styleVector?: StyleProp<ImageStyle>;
}

/** A title on a band that folds around the edge of its picture. */
export function RibbonTitle({ title, styleText, styleVector }: Props) {
  // A missing or empty title drops the band, logo and tail too, so callers may pass an optional
  // text unchecked.
  if (!title) return null;
  return (
    <View style={styles.ribbon}>
      <View style={styles.band}>
        <AppText numberOfLines={2} style={[styles.title, styleText]}>
          {title}
        </AppText>
        <Image source={endLogo} resizeMode="contain" style={styles.logo} />
      </View>
      <Image source={tail} resizeMode="stretch" style={[styles.tail, styleVector]} />
    </View>
  );
}

/**
 * Used for the logo's size and for the space the title leaves free. The logo reaches 15.5 percent
 * into the band and the text stops 1 + 4 + 16.5 = 21.5 percent before its end, which keeps 6
 * between them.
 */
const LOGO = percentOfWidth(16.5);

const styles = StyleSheet.create({
  ribbon: { alignItems: 'flex-start' },
  band: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: percentOfWidth(9),
    paddingHorizontal: percentOfWidth(1),
    paddingVertical: percentOfWidth(0.8),
    borderBottomRightRadius: percentOfWidth(2),
    backgroundColor: Colors.secondaryColor,
  },
  title: {
    flexShrink: 1,
    marginLeft: percentOfWidth(2),
    marginRight: LOGO + percentOfWidth(4),
    color: Colors.whiteColor,
    fontFamily: Fonts.KoHo_SemiBold,
    fontSize: textOfWidth(3),
  },
  logo: {
    position: 'absolute',
    right: -percentOfWidth(1),
    top: -percentOfWidth(4),
    width: LOGO,
    height: LOGO,
  },
  tail: { width: percentOfWidth(4), height: percentOfWidth(3.8) },
});
