import type { Ref } from 'react';
import { StyleSheet, type Text, type TextProps } from 'react-native';
import { Dimensions } from '@/core/theme/dimensions';
import { Fonts } from '@/core/theme/fonts';
import { AppText } from './AppText';

/** The title of a section or a card, below that of the page. Screen readers jump from one to the next. */
export const Heading = ({ style, ...props }: TextProps & { ref?: Ref<Text> }) => (
  <AppText accessibilityRole="header" aria-level={2} {...props} style={[styles.heading, style]} />
);

const styles = StyleSheet.create({
  heading: { fontFamily: Fonts.KoHo_Bold, fontSize: Dimensions.textMedium },
});
