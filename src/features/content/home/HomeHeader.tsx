/*
 * Lays out the bar with the logo on the left and a row of buttons on the right, divided by thin
 * lines. Which buttons appear depends on the store, the app's features and the layout parameter,
 * which can also move the account button to the middle. Sign-in state is derived here from token
 * and profile, decides where the account button leads, and is announced to screen readers when it
 * changes. Presses go out through NavigationService.
 */
import { LinearGradient } from 'expo-linear-gradient';
import { Fragment, type ReactNode, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { App } from '@/core/airline/app';
import { getParam } from '@/core/facade';
import { type AnyNavigation, NavigationService } from '@/core/navigation/navigation';
import { translate } from '@/core/texts/translation';
import { Colors } from '@/core/theme/colors';
import { Dimensions } from '@/core/theme/dimensions';
import { getStatusBarHeight, percentOfWidth } from '@/core/theme/screen';
import { elevationShadowStyle } from '@/core/theme/shadows';
import { ThemeVariants } from '@/core/theme/variants';
import { useWhileSeen } from '@/core/useWhileSeen';
import { isSideMenuEnabled } from '@/frame/menu/isSideMenuEnabled';
import { screenReader } from '@/platform/screenReader/screenReader';
import { isFilled } from '@/state/emptyRecord';
import { useAppSelector } from '@/state/hooks';
import { ButtonIcon } from '@/ui/buttons/ButtonIcon';
import { HeaderLogo } from './HeaderLogo';
import { HomeAuthButton } from './HomeAuthButton';
import { LanguageButton } from './LanguageButton';

/**
 * Without navigation, as in the story catalogue, the calls to NavigationService simply pass
 * undefined on.
 */
interface Props {
  navigation?: AnyNavigation;
  /** The developers' way out of the app. */
  changeMode: () => void;
}

/** The bar above the home page: logo, account, language, messages and menu. */
export function HomeHeader({ navigation, changeMode }: Props) {
  // Selecting the comparison rather than the list redraws the bar only when the answer changes.
  // With a single language there is nothing to choose, so the button is left out.
  const hasLanguages = useAppSelector((state) => state.system.languages.length > 1);
  // Drives both the dot on the bell and the word "unread" in its label, so that the state isn't
  // told by colour alone.
  const hasUnread = useAppSelector((state) => state.system.unReadNoti > 0);
  const token = useAppSelector((state) => state.auth.token);
  const infoUser = useAppSelector((state) => state.auth.infoUser);
  // The names of the buttons follow the dictionary.
  useAppSelector((state) => state.system.dataLangs);
  // Fixed at mount, so the account button doesn't jump between the row and the middle while the
  // bar is shown.
  const [isAccountCentred] = useState(() => getParam('layout_home_authen_icon')?.position === 'center');

  // The store can hold an empty record for the user; from here on that counts as no profile.
  const profile = isFilled(infoUser) ? infoUser : undefined;
  // Needs both: a token whose profile hasn't come yet still counts as signed out.
  const hasLoggedIn = Boolean(token && profile);
  // The sign-in state last announced. It starts as false, so a bar that opens signed out stays
  // silent, while one that opens signed in says so. A ref is enough, as nothing drawn depends on
  // it.
  const knownLogin = useRef(false);
  // The comparison keeps the same state from being announced twice, and the ref is updated before
  // speaking. From false to true it says "logged_in", from true to false "session_over".
  useWhileSeen(() => {
    if (knownLogin.current === hasLoggedIn) return;
    knownLogin.current = hasLoggedIn;
    screenReader.say(translate(hasLoggedIn ? 'logged_in' : 'session_over'));
  }, [hasLoggedIn]);
  // Someone signed in keeps the button even where the sign-in feature is off. Otherwise this is
  // false, which the row filters out and the middle doesn't draw.
  const account = (hasLoggedIn || App.featureAuthentication.enabled) && (
    <HomeAuthButton
      hasLoggedIn={hasLoggedIn}
      profile={profile}
      onLogin={() => NavigationService.navigate(hasLoggedIn ? 'User' : 'LoginModal', undefined, navigation)}
    />
  );

  // The order here is the order on screen. An entry whose condition fails holds false instead of a
  // button. The name serves as the key, so a button keeps its identity when another one before it
  // comes or goes.
  const buttons: [name: string, button: ReactNode][] = [
    ['account', !isAccountCentred && account],
    ['language', hasLanguages && <LanguageButton />],
    [
      'messages',
      App.featurePushNotification.enabled && (
        <View>
          <ButtonIcon
            accessibilityLabel={[hasUnread && translate('unread'), translate('titleNotification')]
              .filter(Boolean)
              .join(': ')}
            icon={{ ...glyph, name: 'notifi_active' }}
            onPress={() => NavigationService.navigate('Notification', undefined, navigation)}
            style={[styles.button, styles.bell]}
          />
          {hasUnread && <View style={styles.unread} />}
        </View>
      ),
    ],
    [
      'menu',
      isSideMenuEnabled() && (
        <ButtonIcon
          testID="home.header.button.menu"
          accessibilityLabel={translate('open_menu')}
          icon={{ ...glyph, name: 'menu' }}
          onPress={() => NavigationService.openDrawer(navigation)}
          style={styles.button}
        />
      ),
    ],
  ];

  // Dividers are placed after the filtering, so a hidden button leaves none behind. With language,
  // messages and menu there are two, between the buttons; a centred account adds a third before
  // the first button, to set the row off from it.
  return (
    <LinearGradient
      role="banner"
      colors={Colors.homeHeaderBarColors}
      style={[styles.header, isOverPage && styles.overPage]}
    >
      <View role="heading" aria-level={1} style={styles.title}>
        <HeaderLogo changeMode={changeMode} />
      </View>
      <View style={styles.buttons}>
        {buttons
          .filter(([, button]) => button)
          .map(([name, button], position) => (
            <Fragment key={name}>
              {(position > 0 || (isAccountCentred && account)) && <View style={styles.divider} />}
              {button}
            </Fragment>
          ))}
      </View>
      {isAccountCentred && account && <View style={styles.centred}>{account}</View>}
    </LinearGradient>
  );
}

/**
 * Laid over the page, the bar takes no room in the layout, and the banner slider can reach up
 * behind it.
 */
const isOverPage = ThemeVariants.home.bannerSlider === 'absolute';

/**
 * Shared by the bell and the menu icon, so that both have one size and colour; each adds its own
 * name.
 */
const glyph = { size: percentOfWidth(6), color: Colors.homeHeaderBarContentColor };

/**
 * The status bar's height is both added to the header and used as its top padding, so the content
 * keeps the plain header height. The centred account is positioned absolutely, which ignores that
 * padding, and so needs the same offset as its top.
 */
const styles = StyleSheet.create({
  // The heading takes no part in the layout: the logo's width is a share of the bar.
  title: { display: 'contents' },
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    height: Dimensions.heightHeaderHome + getStatusBarHeight,
    paddingTop: getStatusBarHeight,
    paddingLeft: percentOfWidth(4),
    zIndex: 1,
    ...elevationShadowStyle(5),
  },
  overPage: { position: 'absolute', top: 0, left: 0, right: 0 },
  buttons: {
    flexGrow: 1,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'flex-end',
    height: '100%',
  },
  button: { minWidth: 44, minHeight: 44, paddingHorizontal: percentOfWidth(2) },
  bell: { backgroundColor: Colors.headerBooking.notificationIconBackgroundColor },
  unread: {
    position: 'absolute',
    top: '22%',
    right: percentOfWidth(2),
    width: 10,
    height: 10,
    borderWidth: 1.5,
    borderRadius: 5,
    borderColor: Colors.whiteColor,
    backgroundColor: Colors.dangerous,
  },
  divider: { width: 1, height: '40%', backgroundColor: Colors.homeHeaderBarContentColor, opacity: 0.35 },
  centred: {
    position: 'absolute',
    top: getStatusBarHeight,
    bottom: 0,
    left: '33.3%',
    width: '33.3%',
    alignItems: 'center',
  },
});
