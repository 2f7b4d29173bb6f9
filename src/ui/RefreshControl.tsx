/*
 * Puts a row above the list's content that holds either a refresh button or, while `refreshing` is
 * true, a progress bar. It keeps no state: a press only calls `onRefresh`, and the caller has to
 * switch `refreshing` on and off.
 */
import type { ReactNode } from 'react';
import { type RefreshControlProps, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { translate } from '@/core/texts/translation';
import { Colors } from '@/core/theme/colors';
import { Dimensions } from '@/core/theme/dimensions';
import { PressableArea } from './buttons/PressableArea';
import { ProgressBar } from './ProgressBar';
import { Icon } from './pictures/Icon';
import { AppText } from './text/AppText';

interface Props extends Pick<RefreshControlProps, 'refreshing' | 'onRefresh'> {
  /** Given by the list to which it belongs, as `children` are. */
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

/** A browser keeps the pull at a page's upper end for itself, so a button stands above the list. */
export function RefreshControl({ refreshing, onRefresh, style, children }: Props) {
  // The button is gone while `refreshing` is true, so a second press can't start another load in
  // that time. The bar's wrapper carries the label that a screen reader reads.
  return (
    <View style={style}>
      <View style={styles.row}>
        {refreshing ? (
          <View accessibilityRole="progressbar" accessibilityLabel={translate('label_loading')}>
            <ProgressBar />
          </View>
        ) : (
          <PressableArea onPress={onRefresh} style={styles.button}>
            <Icon name="reload" size={14} color={Colors.primaryColor} />
            <AppText style={styles.text}>{translate('label_refresh')}</AppText>
          </PressableArea>
        )}
      </View>
      {children}
    </View>
  );
}

/**
 * The row's fixed height keeps the list from jumping when button and bar change places, and the
 * button fills it.
 */
const styles = StyleSheet.create({
  row: { alignItems: 'center', justifyContent: 'center', height: 44 },
  button: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    height: '100%',
    paddingHorizontal: Dimensions.paddingDefault,
  },
  text: { color: Colors.primaryColor },
});
