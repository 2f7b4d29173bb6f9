/*
 * Draws a coloured bar with a centred title and, if wanted, a close icon at its right. The bar
 * can't close anything itself: the icon puts the keyboard away and then calls onPress, where the
 * owner changes its own state. The title also goes to usePageTitle, and the properties from
 * useTitleFocus are laid on its text.
 */
import { Keyboard, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { translate } from '@/core/texts/translation';
import { Colors } from '@/core/theme/colors';
import { Dimensions } from '@/core/theme/dimensions';
import { Fonts } from '@/core/theme/fonts';
import { isZoomedIn, percentOfWidth } from '@/core/theme/screen';
import { ButtonIcon } from '../buttons/ButtonIcon';
import { AppText } from '../text/AppText';
import { usePageTitle } from '../usePageTitle';
import { useTitleFocus } from '../useTitleFocus';

interface Props {
  title?: string;
  hasCloseButton?: boolean;
  /**
   * Without it the close icon only puts the keyboard away.
   */
  onPress?: () => void;
  /** Stands below the status bar, and fills the strip behind it. */
  marginTopIOS?: boolean;
  style?: StyleProp<ViewStyle>;
}

/** The title bar of sheets and of screens that look like one. */
export function HeaderBottomSheet({ title, hasCloseButton, onPress, marginTopIOS, style }: Props) {
  const { top } = useSafeAreaInsets();
  const { heading } = useTitleFocus();
  usePageTitle(title);

  // The keyboard goes first, while the field that holds it is still there; onPress may take that
  // field away.
  function close() {
    Keyboard.dismiss();
    onPress?.();
  }

  // behindStatusBar stands last and so wins over the caller's style. With an inset of 47 it adds
  // 47 above the title and to the least height; with an inset of 0 the corners stay round.
  return (
    <View style={[styles.bar, style, marginTopIOS && top > 0 && behindStatusBar(top)]}>
      <AppText {...heading} accessibilityRole="header" numberOfLines={2} style={styles.title}>
        {title}
      </AppText>
      {hasCloseButton && (
        <ButtonIcon
          accessibilityLabel={translate('close')}
          icon={{ name: 'close', size: percentOfWidth(3.5), color: Colors.whiteColor }}
          onPress={close}
          style={styles.close}
        />
      )}
    </View>
  );
}

/** The header's colour behind the status bar, where the phone writes time and battery in white. */
const behindStatusBar = (height: number): ViewStyle => ({
  minHeight: height + Dimensions.heightHeaderBottomSheet,
  paddingTop: height,
  borderTopLeftRadius: 0,
  borderTopRightRadius: 0,
});

/**
 * The right padding keeps the title clear of the close icon, which lies over the bar. The same
 * padding at the left keeps it centred, but is given up when zoomed in, to leave more room for the
 * text.
 */
const styles = StyleSheet.create({
  bar: {
    justifyContent: 'center',
    minHeight: Dimensions.heightHeaderBottomSheet,
    paddingLeft: isZoomedIn ? 0 : Dimensions.heightHeaderBottomSheet,
    paddingRight: Dimensions.heightHeaderBottomSheet,
    overflow: 'hidden',
    borderTopLeftRadius: Dimensions.borderRadius,
    borderTopRightRadius: Dimensions.borderRadius,
    backgroundColor: Colors.accentColor,
  },
  title: {
    textAlign: 'center',
    textTransform: 'uppercase',
    lineHeight: Dimensions.textMedium * 1.5,
    color: Colors.whiteColor,
    fontFamily: Fonts.KoHo_Bold,
    fontSize: isZoomedIn ? Dimensions.textSmall : Dimensions.textMedium,
  },
  // As high as the bar: a browser knows no enlarged touch area.
  close: {
    position: 'absolute',
    bottom: 0,
    right: 0,
    width: Dimensions.heightHeaderBottomSheet,
    height: Dimensions.heightHeaderBottomSheet,
  },
});
