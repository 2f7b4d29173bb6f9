import type { ReactNode } from 'react';
import { Image, type ImageSourcePropType, Platform, StyleSheet, Text, View } from 'react-native';
import { Colors } from '@/core/theme/colors';
import { Dimensions } from '@/core/theme/dimensions';
import { Fonts } from '@/core/theme/fonts';
import { Icon } from '@/ui/pictures/Icon';
import { AppText } from '@/ui/text/AppText';
import { Link } from '@/ui/text/Link';

interface RowProps {
  icon?: string;
  image?: ImageSourcePropType;
  title: string;
  /** What can be seen or done, at the right end. */
  children?: ReactNode;
}

/** A line of a card: what it is about, and what stands there now. */
export const AccountRow = ({ icon, image, title, children }: RowProps) => (
  <View style={styles.row}>
    {!!icon && <Icon name={icon} size={20} color={Colors.primaryColor} style={styles.icon} />}
    {image && <Image source={image} resizeMode="contain" style={styles.icon} />}
    <AppText style={styles.title}>{title}</AppText>
    {typeof children === 'string' ? (
      <AppText style={styles.value}>
        {children.replace(/@.*/, '')}
        <Text style={styles.domain}>{/@.*/.exec(children)?.[0]}</Text>
      </AppText>
    ) : (
      <View style={styles.end}>{children}</View>
    )}
  </View>
);

interface LinkProps {
  text: string;
  /** What the link is about, for who hears it alone. */
  of?: string;
  isDangerous?: boolean;
  onPress: () => void;
}

/** Something to do, as a text at the right edge of a card. */
export const RowLink = ({ text, of, isDangerous, onPress }: LinkProps) => (
  <Link
    text={text}
    label={of && `${text}: ${of}`}
    onPress={onPress}
    style={styles.link}
    textStyle={[styles.linkText, isDangerous && { color: Colors.dangerous }]}
  />
);

const styles = StyleSheet.create({
  // What is too long stands on a line of its own, a card's number with its button.
  row: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    alignContent: 'center',
    columnGap: Dimensions.paddingDefault,
    minHeight: 52,
    paddingVertical: 4,
    borderBottomWidth: 1,
    borderColor: Colors.separator,
  },
  // The right end has its height also before anything stands there.
  end: { justifyContent: 'center', minHeight: 44, marginLeft: 'auto' },
  icon: { width: 24, height: 24 },
  title: { flexGrow: 1, flexShrink: 0, color: Colors.gray },
  value: {
    flexShrink: 1,
    minWidth: 0,
    marginLeft: 'auto',
    textAlign: 'right',
    fontFamily: Fonts.KoHo_SemiBold,
  },
  // An address that is longer than a line breaks before its "@".
  domain: Platform.select({ web: { display: 'inline-block', maxWidth: '100%' } as object, default: {} }),
  link: { alignSelf: 'flex-end', justifyContent: 'center', minHeight: 44 },
  linkText: {
    color: Colors.primaryColor,
    fontFamily: Fonts.KoHo_SemiBold,
    fontSize: Dimensions.textNormal,
  },
});
