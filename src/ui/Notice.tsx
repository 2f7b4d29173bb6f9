import type { ReactNode } from 'react';
import { type ColorValue, StyleSheet, View } from 'react-native';
import { Colors } from '@/core/theme/colors';
import { Dimensions } from '@/core/theme/dimensions';
import { Button } from './buttons/Button';
import { Icon } from './pictures/Icon';
import { AppText } from './text/AppText';

interface Props {
  text: string;
  /** A glyph for what would stand here. */
  icon?: string;
  /** What the traveller can do about it. */
  action?: string;
  onPress?: () => void;
  /** The colour of a page's ground, where the notice stands on none. */
  backgroundColor?: ColorValue;
  /** Other ways on. */
  children?: ReactNode;
}

/** Fills a page or a list that has nothing to show, with the way on where there is one. */
export function Notice({
  text,
  icon,
  action,
  onPress,
  backgroundColor = Colors.defaultBackground,
  children,
}: Props) {
  return (
    <View style={[styles.page, { backgroundColor }]}>
      {icon && <Icon name={icon} size={GLYPH} color={Colors.grayMedium} />}
      <AppText style={styles.text}>{text}</AppText>
      {action && <Button title={action} onPress={onPress} />}
      {children}
    </View>
  );
}

const GLYPH = 64;

const styles = StyleSheet.create({
  page: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: Dimensions.paddingMedium,
    padding: Dimensions.paddingMedium,
  },
  text: { textAlign: 'center', color: Colors.gray },
});
