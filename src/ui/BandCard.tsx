import type { ReactNode, Ref } from 'react';
import { type ColorValue, Platform, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Colors } from '@/core/theme/colors';
import { Dimensions } from '@/core/theme/dimensions';
import { Fonts } from '@/core/theme/fonts';
import { Card } from './Card';
import { AppText } from './text/AppText';

interface Props {
  ref?: Ref<View>;
  title: string;
  /** At the right end of the band: what can be done with the thing. */
  action?: ReactNode;
  color?: ColorValue;
  titleColor?: ColorValue;
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

/** A card about one thing, named in a band at its top. */
export const BandCard = ({
  ref,
  title,
  action,
  color = Colors.accentColor,
  titleColor = Colors.whiteColor,
  style,
  children,
}: Props) => (
  <Card ref={ref} style={[whole, style]}>
    <View style={[styles.band, { backgroundColor: color }]}>
      <AppText accessibilityRole="header" style={[styles.title, { color: titleColor }]}>
        {title}
      </AppText>
      {action}
    </View>
    {children}
  </Card>
);

/** On paper it isn't torn in two. */
const whole = Platform.select<ViewStyle>({ web: { breakInside: 'avoid' } as object });

const styles = StyleSheet.create({
  band: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    minHeight: 40,
    paddingHorizontal: Dimensions.paddingDefault,
    borderTopLeftRadius: Dimensions.borderRadiusCard,
    borderTopRightRadius: Dimensions.borderRadiusCard,
  },
  title: { flex: 1, fontFamily: Fonts.KoHo_SemiBold },
});
