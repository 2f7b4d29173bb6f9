import type { Ref } from 'react';
import { StyleSheet, View } from 'react-native';
import { Colors } from '@/core/theme/colors';
import { Dimensions } from '@/core/theme/dimensions';
import { Fonts } from '@/core/theme/fonts';
import { bottomInset, isZoomedIn } from '@/core/theme/screen';
import { elevationShadowStyle } from '@/core/theme/shadows';
import { Button } from './buttons/Button';
import { AppText } from './text/AppText';

interface Action {
  /** "Continue" when empty. */
  title?: string;
  disabled?: boolean;
  onPress: () => void;
}

export interface ActionBarProps extends Action {
  /** The main button, to lead the focus to it. */
  ref?: Ref<View>;
  /** What the button is about, in one line. */
  note?: string;
  /** Another way on, left of the main one. */
  second?: Action;
}

/** The white bar at the bottom edge of a page with its main button, always in view. */
export function ActionBar({ note, second, ...main }: ActionBarProps) {
  return (
    <View style={styles.bar}>
      {!!note && (
        <AppText numberOfLines={isZoomedIn ? 2 : 1} style={styles.note}>
          {note}
        </AppText>
      )}
      <View style={styles.buttons}>
        {second && <Button {...second} styleContainer={styles.second} />}
        <Button {...main} styleContainer={styles.button} />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  bar: {
    gap: 8,
    padding: Dimensions.paddingDefault,
    paddingBottom: Dimensions.paddingDefault + bottomInset,
    backgroundColor: Colors.whiteColor,
    ...elevationShadowStyle(8),
  },
  note: { textAlign: 'center', fontFamily: Fonts.KoHo_SemiBold },
  buttons: { flexDirection: 'row', gap: Dimensions.paddingDefault },
  button: { flex: 1 },
  second: { flex: 1, backgroundColor: Colors.whiteColor },
});
