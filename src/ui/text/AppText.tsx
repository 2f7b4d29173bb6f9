import type { Ref } from 'react';
import { Platform, StyleSheet, Text, type TextProps } from 'react-native';
import { Colors } from '@/core/theme/colors';
import { Dimensions } from '@/core/theme/dimensions';
import { Fonts } from '@/core/theme/fonts';
import { AsWritten } from './AsWritten';

interface Props extends TextProps {
  ref?: Ref<Text>;
  /** A name or a code, which a translated page shows as it is. */
  isAsWritten?: boolean;
  /** The part that matters in a line. */
  isStrong?: boolean;
  /** Words that stand beside the main thing. */
  isDetail?: boolean;
}

/**
 * Every text of the app. A run inside another text takes React Native's own `Text`, so that it keeps the
 * colour and size around it.
 */
export function AppText({ style, isAsWritten, isStrong, isDetail, ...props }: Props) {
  const isCut = Platform.OS === 'web' && !!props.numberOfLines;
  const text = (
    <Text
      // The fixed heights of buttons, headers and cards would cut a larger text off.
      allowFontScaling={false}
      {...(Platform.OS === 'android' && spokenChanges(props['aria-live']))}
      {...props}
      style={[styles.text, isStrong && styles.strong, isDetail && styles.detail, isCut && accentRoom, style]}
    />
  );
  return isAsWritten ? <AsWritten>{text}</AsWritten> : text;
}

/** React Native 0.86 knows `aria-live` on views, but not on texts. */
const spokenChanges = (live: TextProps['aria-live']) => ({
  accessibilityLiveRegion: live === 'off' ? ('none' as const) : live,
});

const styles = StyleSheet.create({
  text: { color: Colors.black, fontFamily: Fonts.KoHo_Regular, fontSize: Dimensions.textNormal },
  strong: { fontFamily: Fonts.KoHo_SemiBold },
  detail: { color: Colors.gray, fontSize: Dimensions.textSmall },
});

/**
 * A browser cuts a text of limited lines at its box, and the accents of "CHUYẾN" reach above it. Takes no room
 * from the layout.
 */
const accentRoom = { paddingTop: '0.2em', marginTop: '-0.2em' } as object;
