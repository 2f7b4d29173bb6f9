/*
 * Fills the shared title bar for one page, choosing what stands at either side of the title. The
 * left side runs the page's own function or goes back through the navigation service. The right
 * side takes the page's element, or else a menu button where the navigation can open a drawer.
 */
import { type ReactNode, useEffect, useState } from 'react';
import { Image, StyleSheet } from 'react-native';
import { Images } from '@/assets/images/images';
import { type AnyNavigation, NavigationService } from '@/core/navigation/navigation';
import { translate } from '@/core/texts/translation';
import { Colors } from '@/core/theme/colors';
import { Dimensions } from '@/core/theme/dimensions';
import { PressableArea } from '@/ui/buttons/PressableArea';
import { TitleBar, titleBarStyles } from '@/ui/TitleBar';
import { useTitleFocus } from '@/ui/useTitleFocus';
import { isSideMenuEnabled } from '../menu/isSideMenuEnabled';

export interface HeaderProps {
  title?: string;
  /** false hides the back button; a function takes its place. */
  leftButton?: boolean | ((props: HeaderProps) => void);
  /**
   * Shows only where the side menu is enabled, too. Null or undefined brings the menu button back,
   * while false leaves the place empty.
   */
  rightButton?: ReactNode;
  showHeaderRight?: boolean;
  navigation?: AnyNavigation;
}

/** A page above the main area has no side menu around it. */
const canOpenMenu = (navigation: AnyNavigation | undefined) => !!navigation && 'openDrawer' in navigation;

/** The bar at the top of every page but home. */
export function Header(props: HeaderProps) {
  const { title = '', leftButton = true, rightButton, showHeaderRight = true, navigation } = props;
  // React calls the function once, on mounting, so a later change doesn't reach a header that
  // already stands.
  const [hasSideMenu] = useState(isSideMenuEnabled);
  const { heading, comeBack } = useTitleFocus();
  // What addListener returns becomes the effect's cleanup, so the old listener goes when the
  // navigation changes or the header unmounts.
  useEffect(() => navigation?.addListener('focus', comeBack), [navigation, comeBack]);

  function goBack() {
    // The function receives the props as passed, without the defaults: an omitted title is
    // undefined here, not ''.
    if (typeof leftButton === 'function') leftButton(props);
    else NavigationService.goBack(navigation);
  }

  const menu = canOpenMenu(navigation) && (
    <PressableArea
      accessibilityLabel={translate('open_menu')}
      onPress={() => NavigationService.openDrawer(navigation)}
      style={titleBarStyles.button}
    >
      <Image source={Images.menuIcon} style={styles.menu} />
    </PressableArea>
  );
  return (
    <TitleBar
      title={title}
      heading={heading}
      onBack={leftButton ? goBack : undefined}
      right={showHeaderRight && hasSideMenu && (rightButton ?? menu)}
    />
  );
}

const styles = StyleSheet.create({
  menu: { width: Dimensions.iconNormal, height: Dimensions.iconNormal, tintColor: Colors.textOnPrimary },
});
