import { LinearGradient } from 'expo-linear-gradient';
import { useEffect } from 'react';
import { ActivityIndicator, Image, StyleSheet, View } from 'react-native';
import { Images } from '@/assets/images/images';
import { translate } from '@/core/texts/translation';
import { Colors } from '@/core/theme/colors';
import { Dimensions } from '@/core/theme/dimensions';
import { Fonts } from '@/core/theme/fonts';
import { screen } from '@/core/theme/screen';
import { ThemeVariants } from '@/core/theme/variants';
import { crashReporting } from '@/platform/crashReporting/crashReporting';
import { launchScreen } from '@/platform/launchScreen/launchScreen';
import { useAppSelector, useAppStore } from '@/state/hooks';
import { missingLoads, startUpLoadFailed } from '@/state/main/startUpLoads';
import { endStart } from '@/state/startAnswers';
import { Button } from '@/ui/buttons/Button';
import { AppText } from '@/ui/text/AppText';
import { useIsLate } from '@/ui/useIsLate';
import { usePosition } from './usePosition';
import { useReload } from './useReload';
import { useServerlessSwitch } from './useServerlessSwitch';
import { useStartGate } from './useStartGate';
import { useUpdateCheck } from './useUpdateCheck';

function useUpdateText({ isShown, syncStatusName, percent }: ReturnType<typeof useUpdateCheck>): string {
  const hasTexts = useAppSelector((state) => Object.keys(state.system.dataLangs).length > 0);
  if (!isShown || !hasTexts || !syncStatusName) return '';
  const text = translate(`codepush_sync_status_${syncStatusName.toLowerCase()}`);
  return syncStatusName === 'DOWNLOADING_PACKAGE' ? `${text} ${percent}%` : text;
}

/** How long a start may take before words say so: most are over by then, also on a phone far from the next mast. */
const PATIENCE_MS = 10_000;

/** Shows while the app loads what its first pages need, and says so when a load fails. */
export function Splash() {
  const hasFailed = useAppSelector(startUpLoadFailed);
  const failedLoads = useAppSelector(({ main }) => main.message);
  useEffect(() => {
    // A traveller can do nothing about a failed start but try again, so the crash reports learn of it.
    if (hasFailed) crashReporting.report(new Error(`The app can't start: ${failedLoads}`));
  }, [hasFailed, failedLoads]);
  const updateCheck = useUpdateCheck();
  const updateText = useUpdateText(updateCheck);
  usePosition();
  const hasBackend = useServerlessSwitch(useReload());
  useStartGate(updateCheck.syncComplete && hasBackend);

  const { getState, dispatch } = useAppStore();
  const tryAgain = () => {
    // The start keeps its answers, also empty ones: from now on everything is asked for anew.
    endStart();
    for (const load of missingLoads(getState())) dispatch(load);
  };
  const isLate = useIsLate(PATIENCE_MS);
  const hasWords = hasFailed || isLate || updateText !== '';
  // The logo may never come: neither words nor the next page may stay below the picture.
  useEffect(() => {
    if (hasWords) launchScreen.hide();
    return launchScreen.hide;
  }, [hasWords]);

  const colors = [Colors.splashBackgroundColor].flat();
  const [first = Colors.primaryColor, second = first, ...others] = colors;
  return (
    <LinearGradient colors={[first, second, ...others]} style={styles.page}>
      {ThemeVariants.splash.background === 'image' && (
        <Image source={Images.splashScreenBackground} resizeMode="cover" style={styles.picture} />
      )}
      <Image
        source={Images.logoAirline}
        resizeMode="contain"
        tintColor={Colors.splashScreenLogoTintColor || undefined}
        // The launch screen goes only now: both show the logo, which must not blink.
        onLoadEnd={launchScreen.hide}
        style={styles.logo}
      />
      <View style={styles.status} accessibilityLiveRegion="polite">
        <AppText style={styles.text}>{updateText}</AppText>
        <AppText style={styles.text}>
          {hasFailed ? translate('load_data_fail') : isLate && translate('start_takes_long')}
        </AppText>
        {hasFailed ? (
          <Button title={translate('try')} onPress={tryAgain} styleContainer={styles.retry} />
        ) : (
          <ActivityIndicator size="large" color={Colors.splashLoadingIndicatorColor} />
        )}
      </View>
    </LinearGradient>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, alignItems: 'center' },
  picture: { ...StyleSheet.absoluteFill, width: '100%', height: '100%' },
  logo: {
    position: 'absolute',
    top: 0.35 * screen.height,
    width: 0.85 * screen.width,
    height: 0.25 * screen.height,
  },
  status: {
    position: 'absolute',
    top: 0.62 * screen.height,
    left: Dimensions.paddingMedium,
    right: Dimensions.paddingMedium,
    alignItems: 'center',
  },
  text: {
    marginBottom: Dimensions.paddingDefault,
    textAlign: 'center',
    fontFamily: Fonts.KoHo_Regular,
    fontSize: Dimensions.textMedium,
    color: Colors.splashScreenTextColor,
  },
  retry: { backgroundColor: Colors.whiteColor },
});
