import { LinearGradient } from 'expo-linear-gradient';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { translate } from '@/core/texts/translation';
import { Colors } from '@/core/theme/colors';
import { Dimensions } from '@/core/theme/dimensions';
import { Fonts } from '@/core/theme/fonts';
import { getStatusBarHeight, isZoomedIn } from '@/core/theme/screen';
import { ButtonIcon } from './buttons/ButtonIcon';
import { AppText } from './text/AppText';
import { usePageTitle } from './usePageTitle';
import type { useTitleFocus } from './useTitleFocus';

interface Props {
  title: string;
  heading: ReturnType<typeof useTitleFocus>['heading'];
  /** Without this there is no button for the way back. */
  onBack?: () => void;
  /** At the right end, as wide as the way back. */
  right?: ReactNode;
  /** In place of the title. */
  children?: ReactNode;
}

/** The bar at the top of a page. */
export function TitleBar({ title, heading, onBack, right, children }: Props) {
  usePageTitle(title);
  return (
    <LinearGradient role="banner" colors={Colors.headerBarColors} style={styles.background}>
      <View style={styles.bar}>
        {!children && (
          <AppText
            {...heading}
            numberOfLines={2}
            accessibilityRole="header"
            style={[styles.title, title.length > ONE_LINE && styles.long]}
          >
            {title.toLocaleUpperCase()}
          </AppText>
        )}
        <View style={styles.buttons}>
          {onBack && (
            <ButtonIcon
              accessibilityLabel={translate('go_back')}
              icon={{ name: 'cheveron-left', size: Dimensions.iconNormal, color: Colors.textOnPrimary }}
              onPress={onBack}
              style={titleBarStyles.button}
            />
          )}
          <View style={styles.middle}>{children}</View>
          {right}
        </View>
      </View>
    </LinearGradient>
  );
}

const SIDE = 48;

/** How many letters of a title fit into one line on a small phone. */
const ONE_LINE = isZoomedIn ? 8 : 26;

export const titleBarStyles = StyleSheet.create({
  button: { width: SIDE, alignItems: 'center', justifyContent: 'center' },
});

const styles = StyleSheet.create({
  background: { paddingTop: getStatusBarHeight },
  // Grows with a title that somebody has enlarged.
  bar: { minHeight: Dimensions.heightHeader, justifyContent: 'center' },
  buttons: { ...StyleSheet.flatten(StyleSheet.absoluteFill), flexDirection: 'row' },
  title: {
    marginHorizontal: SIDE,
    textAlign: 'center',
    // Room for the accents of Vietnamese capitals.
    lineHeight: Dimensions.textMedium * 1.5,
    fontFamily: Fonts.KoHo_Bold,
    fontSize: Dimensions.textMedium,
    color: Colors.textOnPrimary,
  },
  // Two lines are no higher than the bar.
  long: { lineHeight: Dimensions.textSmall * 1.5, fontSize: Dimensions.textSmall },
  middle: { flex: 1, justifyContent: 'center' },
});
