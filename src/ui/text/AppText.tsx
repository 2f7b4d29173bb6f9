import type { Ref } from 'react';
import { Platform, StyleSheet, Text, type TextProps } from 'react-native';
import { Colors } from '@/app/core/theme/colors';
import { Dimensions } from '@/app/core/theme/dimensions';
import { Fonts } from '@/app/core/theme/fonts';

/**
 * Every text of the app. A run inside another text takes React Native's own `Text`, so that it keeps the
 * colour and size around it.
 */
export function AppText({ style, ...props }: TextProps & { ref?: Ref<Text> }) {
  const isCut = Platform.OS === 'web' && !!props.numberOfLines;
  return (
    <Text
      // The fixed heights of buttons, headers and cards would cut a larger text off.
      allowFontScaling={false}
      {...(Platform.OS === 'android' && spokenChanges(props['aria-live']))}
      {...props}
      style={[styles.text, isCut && accentRoom, style]}
    />
  );
}

/** React Native 0.86 knows `aria-live` on views, but not on texts. */
const spokenChanges = (live: TextProps['aria-live']) => ({
  accessibilityLiveRegion: live === 'off' ? ('none' as const) : live,
});

const styles = StyleSheet.create({
  text: { color: Colors.black, fontFamily: Fonts.KoHo_Regular, fontSize: Dimensions.textNormal },
});

/**
 * A browser cuts a text of limited lines at its box, and the accents of "CHUYẾN" reach above it. Takes no room
 * from the layout.
 */
const accentRoom = { paddingTop: '0.2em', marginTop: '-0.2em' } as object;
