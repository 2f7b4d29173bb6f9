/*
 * Draws the coloured bar with the title in capitals and room for a button on either side. The
 * props decide what stands there; by default it is a back button and, where the side menu is
 * enabled and within reach, the button that opens it. Presses go to `NavigationService`, unless
 * the page brings its own handler or button.
 */
import { LinearGradient } from 'expo-linear-gradient';
import { type ReactNode, useEffect, useState } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { type AnyNavigation, NavigationService } from '@/app/core/navigation';
import { Colors } from '@/app/core/theme/colors';
import { Dimensions } from '@/app/core/theme/dimensions';
import { Fonts } from '@/app/core/theme/fonts';
import { getStatusBarHeight } from '@/app/core/theme/screen';
import { translate } from '@/app/core/translation';
import { Images } from '@/assets/images/images';
import { ButtonIcon } from '@/ui/buttons/ButtonIcon';
import { PressableArea } from '@/ui/buttons/PressableArea';
import { AppText } from '@/ui/text/AppText';
import { useTitleFocus } from '@/ui/useTitleFocus';
import { isSideMenuEnabled } from '../menu/isSideMenuEnabled';

export interface HeaderProps {
  title?: string;
  /** false hides the back button; a function takes its place. */
  leftButton?: boolean | ((props: HeaderProps) => void);
  rightButton?: ReactNode;
  showHeaderRight?: boolean;
  /**
   * Without it the menu button is left out, and the title isn't given the focus again when the
   * page comes back into view.
   */
  navigation?: AnyNavigation;
}

/** A page above the main area has no side menu around it. */
const canOpenMenu = (navigation: AnyNavigation | undefined) => !!navigation && 'openDrawer' in navigation;

/** The bar at the top of every page but home. */
export function Header(props: HeaderProps) {
  const { title = '', leftButton = true, rightButton, showHeaderRight = true, navigation } = props;
  // The function is handed over uncalled, so React asks it once, and the answer holds for as long
  // as this header is mounted.
  const [hasSideMenu] = useState(isSideMenuEnabled);
  const { heading, takeFocus } = useTitleFocus();
  // Also when the traveller comes back to the page.
  useEffect(() => navigation?.addListener('focus', takeFocus), [navigation, takeFocus]);

  // A function as `leftButton` changes only what a press does: the same icon is drawn. It receives
  // the props as the page gave them, without the defaults filled in above.
  function goBack() {
    if (typeof leftButton === 'function') leftButton(props);
    else NavigationService.goBack(navigation);
  }

  // `??` brings in the menu button only for a `rightButton` that is null or undefined, so `false`
  // leaves the side empty. The flexible space keeps the right side at the edge even when there is
  // no back button.
  return (
    <LinearGradient colors={Colors.headerBarColors} style={styles.background}>
      <View style={styles.bar}>
        <AppText {...heading} numberOfLines={2} accessibilityRole="header" style={styles.title}>
          {title.toLocaleUpperCase()}
        </AppText>
        {leftButton && (
          <ButtonIcon
            accessibilityLabel={translate('go_back')}
            icon={{ name: 'cheveron-left', size: Dimensions.iconNormal, color: Colors.textOnPrimary }}
            onPress={goBack}
            style={styles.button}
          />
        )}
        <View style={styles.space} />
        {showHeaderRight &&
          hasSideMenu &&
          (rightButton ??
            (canOpenMenu(navigation) && (
              <PressableArea
                accessibilityLabel={translate('open_menu')}
                onPress={() => NavigationService.openDrawer(navigation)}
                style={styles.button}
              >
                <Image source={Images.menuIcon} style={styles.menu} />
              </PressableArea>
            )))}
      </View>
    </LinearGradient>
  );
}

/**
 * Width of a button and the title's distance from both edges, so the title stays centred even if
 * only one button shows. On a bar 360 wide it has 360 − 2 × 48 = 264 left.
 */
const SIDE = 48;

const styles = StyleSheet.create({
  background: { paddingTop: getStatusBarHeight },
  bar: { height: Dimensions.heightHeader, flexDirection: 'row', alignItems: 'center' },
  title: {
    position: 'absolute',
    left: SIDE,
    right: SIDE,
    textAlign: 'center',
    // Room for the accents of Vietnamese capitals.
    lineHeight: Dimensions.textMedium * 1.5,
    fontFamily: Fonts.KoHo_Bold,
    fontSize: Dimensions.textMedium,
    color: Colors.textOnPrimary,
  },
  button: { width: SIDE, height: '100%', alignItems: 'center', justifyContent: 'center' },
  space: { flex: 1 },
  menu: { width: Dimensions.iconNormal, height: Dimensions.iconNormal, tintColor: Colors.textOnPrimary },
});
