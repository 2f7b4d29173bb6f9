import { clamp } from 'es-toolkit';
import { Image, type ImageSource } from 'expo-image';
import { useEffect, useLayoutEffect, useRef } from 'react';
import { type ColorValue, Platform, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { translate } from '@/core/texts/translation';
import { Colors } from '@/core/theme/colors';
import { Fonts } from '@/core/theme/fonts';
import { percentOfHeight, percentOfWidth, textOfWidth } from '@/core/theme/screen';
import { screenReader } from '@/platform/screenReader/screenReader';
import { settleFocus } from './focusOrder';
import { ProgressBar } from './ProgressBar';
import { overlayStyles } from './sheets/overlayStyles';
import { AppText } from './text/AppText';

interface Props {
  backgroundColor?: ColorValue | null;
  /** Of what stands in the middle. */
  scale?: number;
  image?: ImageSource | number;
  text?: string;
  style?: StyleProp<ViewStyle>;
}

/** A screen reader says that something loads only when it takes longer than this. */
const SAID_AFTER_MS = 500;

let shown = 0;

/** Once for all that load together, such as the parts of a page. */
function useWord(text: string) {
  useEffect(() => {
    shown += 1;
    const timer = shown === 1 ? setTimeout(() => screenReader.say(text), SAID_AFTER_MS) : undefined;
    return () => {
      shown -= 1;
      clearTimeout(timer);
    };
  }, [text]);
}

/** The cover stops fingers, but no keys. A transparent one only stands in for what isn't there yet. */
function useKeysStopped(isSeen: boolean) {
  const cover = useRef<View>(null);
  useLayoutEffect(() => {
    if (Platform.OS !== 'web' || !isSeen) return undefined;
    const element = cover.current as unknown as HTMLElement;
    const around = Array.from(element.parentElement?.children ?? []) as HTMLElement[];
    const covered = around.filter((other) => other !== element && !other.inert);
    for (const other of covered) other.inert = true;
    return () => {
      for (const other of covered) other.inert = false;
      settleFocus();
    };
  }, [isSeen]);
  return cover;
}

/** Covers its parent while something loads, so that nothing below it can be pressed. */
export function ActivityIndicator({ backgroundColor, scale = 0.9, image, text, style }: Props) {
  const cover = useKeysStopped(backgroundColor !== 'transparent');
  const said = text ?? translate('label_loading');
  useWord(said);
  return (
    <View
      ref={cover}
      accessibilityRole="progressbar"
      accessibilityLabel={said}
      style={[overlayStyles.cover, { backgroundColor: backgroundColor || '#000000b3' }, style]}
    >
      <View style={[styles.group, { transform: [{ scale }] }]}>
        {image !== undefined && (
          <Image accessibilityLabel="" source={image} contentFit="contain" style={styles.image} />
        )}
        <ProgressBar />
        {text !== undefined && <AppText style={styles.text}>{text}</AppText>}
      </View>
    </View>
  );
}

const imageSide = clamp(percentOfWidth(60), 65, 200);

const styles = StyleSheet.create({
  group: { alignItems: 'center' },
  image: { width: imageSide, height: imageSide, marginBottom: 12 },
  text: {
    marginTop: percentOfHeight(4),
    paddingHorizontal: percentOfWidth(6),
    textAlign: 'center',
    color: Colors.txtMainColorWhite,
    fontFamily: Fonts.KoHo_Medium,
    fontSize: textOfWidth(5),
  },
});
