import { clamp } from 'es-toolkit';
import { Image, type ImageSource } from 'expo-image';
import { type RefObject, useEffect, useLayoutEffect, useRef } from 'react';
import {
  type ColorValue,
  Dimensions,
  Platform,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native';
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
  /** How large the picture, the bar and the text in the middle are drawn; 1 is their own size. */
  scale?: number;
  image?: ImageSource | number;
  text?: string;
  style?: StyleProp<ViewStyle>;
}

/** A screen reader says that something loads only when it takes longer than this. */
const SAID_AFTER_MS = 500;

/** The parts of a page load together, and are told once. */
const TOGETHER_MS = 1000;

let toldAt = 0;

/** What waits below the edge, below another page or in the closed menu may wait for ever, and isn't told. */
function useWord(text: string, cover: RefObject<View | null>) {
  useEffect(() => {
    const tell = (x: number, y: number, width: number, height: number) => {
      const window = Dimensions.get('window');
      const isInWindow = x + width / 2 < window.width && y + height / 2 < window.height;
      const isCovered =
        Platform.OS === 'web' && (cover.current as unknown as HTMLElement)?.closest('[inert]');
      if (!isInWindow || isCovered || Date.now() - toldAt < TOGETHER_MS) return;
      toldAt = Date.now();
      screenReader.say(text);
    };
    const timer = setTimeout(() => cover.current?.measureInWindow(tell), SAID_AFTER_MS);
    return () => clearTimeout(timer);
  }, [text, cover]);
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
  useWord(said, cover);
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
